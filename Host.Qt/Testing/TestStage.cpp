#include "Host.Qt/Testing/TestStage.h"

#include <QtCore/QLibraryInfo>
#include <QtCore/QProcess>
#include <QtCore/QTemporaryDir>
#include <QtQml/QQmlComponent>
#include <QtQuick/QQuickItem>
#include <QtQuick/QQuickWindow>
#include <QtTest/qtesttouch.h>

namespace Host::Testing
{

namespace
{

QTest::QTouchEventSequence Fingers(const Stage& stage)
{
    static QPointingDevice* const screen = QTest::createTouchDevice();
    return QTest::touchEvent(&stage.Window(), screen);
}

}

TestStage::TestStage()
{
    qputenv("QML_NO_TOUCH_COMPRESSION", "1"); // Else most moves of a finger wait for the next picture.
    stage.Window().resize(Stage::Width, Stage::LeastHeight);
    stage.Window().show();
    Step();
}

SceneObject& TestStage::Load(const char* text, const QMetaObject& type)
{
    QQmlComponent component(&bundles.Engine());
    component.setData(text, QUrl("test.qml"));
    return LoadView(component, stage.Root(), type);
}

void TestStage::Step(int count)
{
    for (; count > 0; --count)
    {
        QCoreApplication::processEvents();
        QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
        frames.Step(1.0 / 60);
    }
}

void TestStage::Press(QPoint point, int finger) { Fingers(stage).press(finger, point); }

void TestStage::Move(QPoint point, int finger) { Fingers(stage).move(finger, point); }

void TestStage::Release(QPoint point, int finger) { Fingers(stage).release(finger, point); }

void TestStage::Drag(QPoint from, QPoint to)
{
    constexpr int Steps = 10;
    Press(from);
    for (int i = 1; i <= Steps; ++i)
        Move(from + (to - from) * i / Steps);
    Release(to);
}

void TestStage::Tap(const QQuickItem& item)
{
    Press(CenterOf(item));
    Release(CenterOf(item));
}

void TestStage::DoubleClick(const QQuickItem& item)
{
    const QPointF point = CenterOf(item);
    for (const QEvent::Type type : {QEvent::MouseButtonPress, QEvent::MouseButtonRelease, QEvent::MouseButtonPress,
             QEvent::MouseButtonDblClick, QEvent::MouseButtonRelease})
    {
        const Qt::MouseButtons held = type == QEvent::MouseButtonRelease ? Qt::NoButton : Qt::LeftButton;
        QMouseEvent event(type, point, point, point, Qt::LeftButton, held, Qt::NoModifier);
        QCoreApplication::sendEvent(&stage.Window(), &event);
    }
}

void TestStage::ReleaseKey(Qt::Key key)
{
    for (const QEvent::Type type : {QEvent::KeyPress, QEvent::KeyRelease})
    {
        QKeyEvent event(type, key, Qt::NoModifier);
        QCoreApplication::sendEvent(&stage.Window(), &event);
    }
}

QPoint TestStage::CenterOf(const QQuickItem& item)
{
    return item.mapToScene({item.width() / 2, item.height() / 2}).toPoint();
}

std::string PackBundle(const QTemporaryDir& folder, const std::map<std::string, std::string>& files)
{
    const auto write = [&](const QString& name, const std::string& content)
    {
        QDir().mkpath(QFileInfo(folder.filePath(name)).path());
        QFile file(folder.filePath(name));
        if (!file.open(QIODevice::WriteOnly) || file.write(content.data(), content.size()) < 0)
            throw Base::IoException("Cannot write " + file.fileName().toStdString());
    };
    std::string list = "<RCC><qresource>";
    for (const auto& [name, content] : files)
    {
        write(QString::fromStdString(name), content);
        list += "<file>" + name + "</file>";
    }
    write("bundle.qrc", list + "</qresource></RCC>");

    const QString bundle = folder.filePath("bundle.rcc");
    const QString compiler = QLibraryInfo::path(QLibraryInfo::LibraryExecutablesPath) + "/rcc";
    if (QProcess::execute(compiler, {"--binary", folder.filePath("bundle.qrc"), "-o", bundle}) != 0)
        throw Base::IoException("rcc has failed.");
    return bundle.toStdString();
}

}

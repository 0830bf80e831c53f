#include "Host.Qt/Testing/TestStage.h"

#include "Base/FrameTime.h"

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

QPointingDevice* TouchScreen()
{
    static QPointingDevice* const screen = QTest::createTouchDevice();
    return screen;
}

class DrawingBlocker : public QObject
{
    bool eventFilter(QObject*, QEvent* event) override { return event->type() == QEvent::UpdateRequest; }
};

// Sets the timestamps of a test's touches to the time of the current frame. Events that the program sends itself keep
// their timestamps.
class EventClock : public QObject
{
public:
    EventClock(QObject& parent, const FrameLoop& frames) : QObject(&parent), frames(frames) {}

private:
    bool eventFilter(QObject*, QEvent* event) override
    {
        if (event->isPointerEvent() && event->spontaneous())
            static_cast<QPointerEvent*>(event)->setTimestamp(std::llround(frames.Current().realTime * 1000));
        return false;
    }

    const FrameLoop& frames;
};

// Starts with the children, because a row needs their sizes. Only items that arrange their children are polished, such
// as rows and grids. Polishing other items would only paint their pictures.
void LayOutAll(QQuickItem& item)
{
    if (!item.isVisible())
        return;

    for (QQuickItem* child : item.childItems())
        LayOutAll(*child);
    if (item.inherits("QQuickBasePositioner") || item.inherits("QQuickLayout"))
        item.ensurePolished();
}

}

TestStage::TestStage(std::unique_ptr<IHttp> http)
    : platform(std::make_unique<MemoryFiles>(), std::move(http), std::make_unique<FakeDevice>())
{
    // Without this variable, Qt delays most moves of a finger until the window is drawn again.
    qputenv("QML_NO_TOUCH_COMPRESSION", "1");
    Base::FrameTime::limit = Base::FrameTime::Endless;
    stage.Window().installEventFilter(new EventClock(stage.Window(), frames));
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
        StepFor(1.0 / 60);
}

void TestStage::StepFor(double seconds)
{
    QCoreApplication::processEvents();
    QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
    frames.Step(seconds);
}

void TestStage::PassSeconds(double seconds) { Step(qRound(seconds * 60)); }

void TestStage::Resize(QSize size)
{
    if (size == stage.Window().size())
        return;

    // Without a display, the window's OpenGL context would keep the old size. Therefore the window is created again.
    stage.Window().setPersistentGraphics(false);
    stage.Window().setPersistentSceneGraph(false);
    stage.Window().hide();
    stage.Window().releaseResources();
    stage.Window().destroy();
    stage.Window().resize(size);
    stage.Window().show();
    QCoreApplication::processEvents();
}

void TestStage::SetDrawing(bool draws)
{
    drawingBlocker = draws ? nullptr : std::make_unique<DrawingBlocker>();
    if (drawingBlocker)
        stage.Window().installEventFilter(drawingBlocker.get());
    stage.Window().update();
}

void TestStage::Draw()
{
    QEvent update(QEvent::UpdateRequest);
    static_cast<QObject&>(stage.Window()).event(&update);
}

void TestStage::LayOut() { LayOutAll(stage.Root()); }

void TestStage::Press(QPoint point, int finger)
{
    fingers[finger] = point;
    Touch(finger, point, QEventPoint::Pressed);
}

void TestStage::Move(QPoint point, int finger)
{
    if (!fingers.contains(finger))
        return;

    fingers[finger] = point;
    Touch(finger, point, QEventPoint::Updated);
}

void TestStage::Release(QPoint point, int finger)
{
    if (fingers.erase(finger))
        Touch(finger, point, QEventPoint::Released);
}

void TestStage::Touch(int finger, QPoint point, QEventPoint::State state)
{
    QTest::QTouchEventSequence touch = QTest::touchEvent(&stage.Window(), TouchScreen());
    for (const auto& [other, place] : fingers) // A touch screen always reports all fingers.
    {
        if (other != finger)
            touch.move(other, place);
    }
    if (state == QEventPoint::Pressed)
        touch.press(finger, point);
    else if (state == QEventPoint::Released)
        touch.release(finger, point);
    else
        touch.move(finger, point);
}

void TestStage::TakeTouchAway()
{
    fingers.clear();
    QTouchEvent cancel(QEvent::TouchCancel, TouchScreen());
    QCoreApplication::sendEvent(&stage.Window(), &cancel);
}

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
    const QPoint center = CenterOf(item);
    Press(center);
    Release(center);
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
    LayOutAll(Stage::Current().Root());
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

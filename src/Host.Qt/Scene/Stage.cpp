#include "Host.Qt/Scene/Stage.h"

#include "Base/Errors.h"
#include "Host.Qt/Images/PictureWorkers.h"
#include "Host.Qt/Input/WindowInput.h"
#include "Host.Qt/Scene/Remains.h"
#include "Host.Qt/Scene/SafeAreaCanvasScaler.h"
#include "Host/Platform.h"
#include "Host/Scene/ISceneObject.h"

#include <QtCore/QDir>
#include <QtCore/QFileInfo>
#include <QtGui/QGuiApplication>
#include <QtGui/QImage>
#include <QtGui/QOpenGLContext>
#include <QtGui/QScreen>
#include <QtQuick/QQuickItem>
#include <QtQuick/QQuickWindow>

#include <cmath>

namespace Host
{

namespace
{

constexpr QColor SideBars(0x16, 0x0c, 0x2a);
constexpr SafeAreaCanvasScaler Scaler{.referenceResolution = {Stage::Width, Stage::LeastHeight}};

// A frame waits at most this long for its pictures, so that most screens appear complete.
constexpr std::chrono::milliseconds PatienceWithPictures(6);

Stage* current = nullptr;

void ChooseRenderer()
{
    if (!qEnvironmentVariableIsEmpty("QT_QUICK_BACKEND"))
        return; // The user has chosen a renderer.
    if (QGuiApplication::platformName() == "offscreen")
        return; // This platform needs configuration to draw with OpenGL, so Qt's default renderer is kept.

    const bool hasOpenGl = QOpenGLContext().create();
    if (!hasOpenGl)
        qWarning("There is no OpenGL here: the game draws slowly.");
    QQuickWindow::setGraphicsApi(hasOpenGl ? QSGRendererInterface::OpenGL : QSGRendererInterface::Software);
}

std::unique_ptr<QQuickWindow> MakeWindow()
{
    ChooseRenderer();
    auto window = std::make_unique<QQuickWindow>();
    window->setColor(SideBars);
    QObject::connect(window.get(), &QQuickWindow::sceneGraphError,
        [](QQuickWindow::SceneGraphError, const QString& why)
        {
            Base::Report(std::make_exception_ptr(Base::NotSupportedException(
                "The window cannot be drawn. QT_QUICK_BACKEND=software draws it without a graphics card. " +
                why.toStdString())));
            QCoreApplication::exit(1);
        });
    return window;
}

}

Stage::Stage(Input& input)
    : pictures(std::make_unique<PictureWorkers>()),
      window(MakeWindow()),
      root(new QQuickItem(window->contentItem())),
      screen(*this),
      input(std::make_unique<WindowInput>(*this, input))
{
    if (current)
        throw Base::InvalidOperationException("There is a stage already.");

    current = this;
    root->setTransformOrigin(QQuickItem::TopLeft);
    connect(window.get(), &QQuickWindow::widthChanged, this, &Stage::Arrange);
    connect(window.get(), &QQuickWindow::heightChanged, this, &Stage::Arrange);
    connect(window.get(), &QQuickWindow::screenChanged, this, &Stage::Arrange);
    // Each frame waits a little for its pictures, so that most screens appear complete.
    connect(window.get(), &QQuickWindow::afterAnimating, this, [this] { pictures->Await(PatienceWithPictures); });
    window->resize(Width / 2, LeastHeight / 2); // Show chooses the final size.
    Arrange();
}

Stage::~Stage()
{
    for (QQuickItem* item : root->childItems())
    {
        if (auto* object = dynamic_cast<ISceneObject*>(item))
            object->Destroy(); // adds the object to Remains, but does not delete it
    }
    Remains::DeleteAll();
    QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete); // deletes objects that wait for the event loop
    current = nullptr;
}

Stage& Stage::Current()
{
    if (!current)
        throw Base::InvalidOperationException("There is no stage yet.");
    return *current;
}

double Stage::PixelsPerUnit() const { return root->scale() * window->effectiveDevicePixelRatio(); }

void Stage::Show()
{
#if defined(Q_OS_ANDROID) || defined(Q_OS_IOS)
    window->showFullScreen();
    connect(window->screen(), &QScreen::availableGeometryChanged, this, &Stage::UpdateCutouts);
    UpdateCutouts();
#else
    constexpr double PartOfScreen = 0.9;
    const double height = window->screen()->availableSize().height() * PartOfScreen;
    window->resize(qRound(height * Width / LeastHeight), qRound(height));
    window->show();
#endif
}

QImage Stage::Picture() const
{
    QImage picture = window->grabWindow();
    while (pictures->Await(QDeadlineTimer::Forever)) // If drawings were still missing, the window is drawn again.
        picture = window->grabWindow();
    return picture;
}

void Stage::SavePicture(const QString& file) const
{
    if (!QDir().mkpath(QFileInfo(file).path()) || !Picture().save(file))
        throw Base::IoException("Cannot write the picture " + file.toStdString() + ".");
}

void Stage::Arrange()
{
    // Sizes and positions are rounded to whole pixels. Otherwise the edges would show a line of the screen behind.
    const double ratio = window->effectiveDevicePixelRatio();
    const auto toWholePixels = [ratio](double points) { return std::floor(points * ratio) / ratio; };

    const double height = window->height();
    const double width = std::min<double>(window->width(), toWholePixels(height * WidestShape));
    if (width <= 0)
        return; // The window has no size yet.

    const double scale = Scaler.ScaleFactor({static_cast<float>(width), static_cast<float>(height)});
    root->setScale(scale);
    root->setSize({width / scale, height / scale});
    root->setPosition({toWholePixels((window->width() - width) / 2), 0});
    root->setClip(root->x() > 0); // Screens that slide in from the sides must not cover the side bars.
    resizedTime = Platform::Current().frames.Current().realTime;
    OnResized.Raise();
}

void Stage::UpdateCutouts()
{
    const QRect whole = window->geometry();
    const QRect free = window->screen()->availableGeometry() & whole;
    cutouts = QMargins(free.left() - whole.left(), free.top() - whole.top(), whole.right() - free.right(),
        whole.bottom() - free.bottom());
}

}

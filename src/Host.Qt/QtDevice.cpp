#include "Host.Qt/QtDevice.h"

#include "Host.Qt/Web/BrowserWebView.h"
#include "Host/Log.h"
#include "Host/SystemFiles.h"

#include <QtCore/QProcess>
#include <QtCore/QUrl>
#include <QtGui/QClipboard>
#include <QtGui/QDesktopServices>
#include <QtGui/QGuiApplication>
#include <QtGui/QOffscreenSurface>
#include <QtGui/QOpenGLContext>
#include <QtGui/QOpenGLFunctions>
#include <QtGui/QScreen>
#include <QtGui/QWindow>

namespace Host
{

namespace
{

std::string ReadModel()
{
    std::string model = ReadSystemFile("/sys/devices/virtual/dmi/id/product_name");
    if (model.empty())
        model = ReadSystemFile("/proc/device-tree/model"); // This text ends with a zero byte.
    return QString::fromStdString(model).remove(QChar('\0')).trimmed().toStdString();
}

// Returns 460 for version 4.60 of the shading language.
int ReadShaderLevel(const std::string& version)
{
    static const QRegularExpression level("(\\d)\\.(\\d\\d)");
    const auto found = level.match(QString::fromStdString(version));
    return (found.captured(1) + found.captured(2)).toInt();
}

// OpenGL itself does not report the memory, but most drivers have an extension for it. Returns 0 for other drivers.
int GetMemoryMegabytes(QOpenGLContext& context)
{
    constexpr std::pair<const char*, GLenum> Queries[] = {
        {"GL_NVX_gpu_memory_info", 0x9048}, // the whole memory
        {"GL_ATI_meminfo", 0x87FC},         // the free memory for textures
    };
    for (const auto& [extension, query] : Queries)
    {
        if (!context.hasExtension(extension))
            continue;

        GLint kilobytes[4] = {};
        context.functions()->glGetIntegerv(query, kilobytes);
        return kilobytes[0] / 1024;
    }
    return 0;
}

}

void QtDevice::OpenLink(const std::string& address)
{
    if (!QDesktopServices::openUrl(QUrl::fromEncoded(QByteArray::fromStdString(address))))
        WriteLog(LogKind::Warning, "No program can open the link.");
}

void QtDevice::CopyText(const std::string& text)
{
    QGuiApplication::clipboard()->setText(QString::fromStdString(text));
}

std::string QtDevice::PasteText() const { return QGuiApplication::clipboard()->text().toStdString(); }

// Qt has no function that keeps the screen on. The program xdg-screensaver controls the screen savers of X11 desktops,
// and stops when the window closes.
void QtDevice::KeepAwake(bool isKept)
{
    const QWindowList windows = QGuiApplication::topLevelWindows();
    if (QGuiApplication::platformName() != "xcb" || windows.empty())
        return;

    QProcess::startDetached(
        "xdg-screensaver", {isKept ? "suspend" : "resume", QString::number(windows.front()->winId())});
}

bool QtDevice::CanShowWebPages() const { return BrowserWebView::CanStart(); }

Hardware QtDevice::GetHardware() const
{
    Hardware hardware;
    hardware.model = ReadModel();
    hardware.operatingSystem = QSysInfo::prettyProductName().toStdString();
    if (const QScreen* screen = QGuiApplication::primaryScreen())
    {
        const QSize size = screen->size() * screen->devicePixelRatio();
        hardware.screenWidth = size.width();
        hardware.screenHeight = size.height();
        hardware.screenDpi = screen->physicalDotsPerInch() * screen->devicePixelRatio();
    }
    return hardware;
}

Graphics QtDevice::GetGraphics() const
{
    QOffscreenSurface surface;
    surface.create();
    QOpenGLContext context;
    if (!context.create() || !context.makeCurrent(&surface))
        return {};

    QOpenGLFunctions& gl = *context.functions();
    const auto text = [&](GLenum name)
    {
        const auto* const found = reinterpret_cast<const char*>(gl.glGetString(name));
        return std::string(found ? found : ""); // For example, a driver without shaders has no version of them.
    };
    Graphics graphics;
    graphics.device = text(GL_RENDERER);
    graphics.type = context.isOpenGLES() ? "OpenGL ES" : "OpenGL";
    graphics.version = text(GL_VERSION);
    graphics.extensions = context.extensions().values().join(' ').toStdString();
    graphics.shaderLevel = ReadShaderLevel(text(GL_SHADING_LANGUAGE_VERSION));
    gl.glGetIntegerv(GL_MAX_TEXTURE_SIZE, &graphics.largestTexture);
    graphics.memoryMegabytes = GetMemoryMegabytes(context);
    const int firstLevelWithInstancing = context.isOpenGLES() ? 300 : 140;
    graphics.hasInstancing = graphics.shaderLevel >= firstLevelWithInstancing;
    graphics.isMultiThreaded = QOpenGLContext::supportsThreadedOpenGL();
    return graphics;
}

}

#include "Host.Qt/Web/BrowserWebView.h"

#include "Host/Log.h"

#include <QtCore/QFile>
#include <QtCore/QLibraryInfo>
#include <QtCore/QUuid>
#include <QtQml/QQmlComponent>
#include <QtQml/QQmlEngine>
#include <sched.h>
#include <sys/wait.h>
#include <unistd.h>

namespace Host
{

namespace
{

constexpr const char* BrowserTemplate = R"(
import QtQuick
import QtWebEngine

WebEngineView {
    required property Item owner

    function evaluate(code) { runJavaScript(code) }

    parent: owner
    anchors.fill: parent
    backgroundColor: "transparent"
    settings.errorPageEnabled: false
    settings.showScrollBars: false
    settings.unknownUrlSchemePolicy: WebEngineSettings.AllowAllUnknownUrlSchemes

    onLoadingChanged: load => {
        if (load.status === WebEngineView.LoadStartedStatus)
            owner.handleStart()
        else if (load.status === WebEngineView.LoadSucceededStatus)
            owner.handleLoad()
        else if (load.status === WebEngineView.LoadFailedStatus)
            owner.handleFailure()
    }
    onNavigationRequested: request => {
        if (owner.takeLink(request.url, request.isMainFrame) || !/^https?:/.test(request.url))
            request.reject()
    }
    onJavaScriptConsoleMessage: (level, line) => owner.handleConsoleMessage(line)
    onRenderProcessTerminated: owner.handleFailure()
    onContextMenuRequested: request => request.accepted = true
})";

// This script sends a page's messages to the console and not as links. If a page followed two links at once, the
// browser would drop the first one.
constexpr const char* MessageHandlerScript =
    "window.webkit = {messageHandlers: {engineControl: {postMessage: text => console.log('%1' + text)}}};";

constexpr QLatin1StringView MessageScheme("engine:");

bool HasEngine() { return QFile::exists(QLibraryInfo::path(QLibraryInfo::QmlImportsPath) + "/QtWebEngine/qmldir"); }

// The browser runs pages in their own Linux namespaces. If the game runs as root, or if the system refuses these
// namespaces, the browser would end the game. Some systems allow a user namespace, but no others inside it.
bool HasSandbox()
{
    if (geteuid() == 0)
        return false;

    // `unshare` moves the calling process into new namespaces. So only a child process calls this function.
    const pid_t child = fork();
    if (child == 0)
    {
        const bool hasNamespaces = unshare(CLONE_NEWUSER) == 0 && unshare(CLONE_NEWPID | CLONE_NEWNET) == 0;
        _exit(hasNamespaces ? 0 : 1);
    }
    if (child < 0)
        return false; // The system cannot start another process.

    int status = 1;
    return waitpid(child, &status, 0) == child && status == 0;
}

// Returns the page's scheme, host and port. The scheme matters: a page without TLS may come from anybody,
// whatever its host.
QUrl SiteOf(const QUrl& page) { return page.adjusted(QUrl::RemovePath | QUrl::RemoveQuery | QUrl::RemoveFragment); }
QUrl CurrentSite(const QObject& browser) { return SiteOf(browser.property("url").toUrl()); }

}

BrowserWebView::BrowserWebView() : messageMark(QUuid::createUuid().toString(QUuid::Id128)) {}

BrowserWebView::~BrowserWebView() = default;

bool BrowserWebView::CanStart()
{
    static const bool hasEngine = HasEngine();
    static const bool hasSandbox = hasEngine && HasSandbox();
    const bool isSandboxOff = qEnvironmentVariableIsSet("QTWEBENGINE_DISABLE_SANDBOX"); // read by the engine itself
    return hasEngine && (hasSandbox || isSandboxOff);
}

void BrowserWebView::LoadUrl(const std::string& url)
{
    // For another site, a new browser is created. Otherwise the old page's scripts would run until the new page is
    // loaded, and their messages would seem to come from the new address.
    const QUrl address(QString::fromStdString(url));
    if (browser && CurrentSite(*browser) != SiteOf(address))
        browser.reset();
    if (!browser)
        CreateBrowser();
    if (!browser)
        return handleFailure();

    if (browser->property("url") == address)
        QMetaObject::invokeMethod(browser.get(), "reload");
    else
        browser->setProperty("url", address);
}

std::string BrowserWebView::Url() const
{
    return browser ? browser->property("url").toUrl().toEncoded().toStdString() : "";
}

void BrowserWebView::EvaluateJavascript(const std::string& code)
{
    if (browser)
        QMetaObject::invokeMethod(browser.get(), "evaluate", Q_ARG(QVariant, QString::fromStdString(code)));
}

bool BrowserWebView::CanGoBack() const { return browser && browser->property("canGoBack").toBool(); }

void BrowserWebView::GoBack()
{
    if (CanGoBack())
        QMetaObject::invokeMethod(browser.get(), "goBack");
}

void BrowserWebView::handleStart()
{
    InstallMessageHandler();
    Post([this] { OnWebViewStart.Raise(); });
}

void BrowserWebView::handleLoad()
{
    InstallMessageHandler();
    Post([this] { OnPageLoad.Raise(Url()); });
}

void BrowserWebView::handleFailure()
{
    Post([this] { OnConnectionError.Raise(); });
}

void BrowserWebView::handleConsoleMessage(const QString& line)
{
    if (line.startsWith(messageMark))
        Receive(line.sliced(messageMark.size()));
}

bool BrowserWebView::takeLink(const QUrl& link, bool isMainFrame)
{
    const QString text = QUrl::fromPercentEncoding(link.toEncoded());
    if (!text.startsWith(MessageScheme))
        return false;
    if (isMainFrame) // A frame inside the page may show another site, so its messages do not count.
        Receive(text.sliced(MessageScheme.size()));
    return true; // The browser must not follow a message as a link.
}

void BrowserWebView::CreateBrowser()
{
    if (!CanStart())
        return WriteLog(LogKind::Warning, "Web pages cannot be shown: the web engine or its sandbox is missing.");

    if (!engine)
        engine = std::make_unique<QQmlEngine>();
    QQmlEngine::setObjectOwnership(this, QQmlEngine::CppOwnership); // The engine must not delete this view.
    QQmlComponent component(engine.get());
    component.setData(BrowserTemplate, {});
    if (component.isReady())
        browser.reset(component.createWithInitialProperties({{"owner", QVariant::fromValue<QQuickItem*>(this)}}));
    if (!browser)
        WriteLog(LogKind::Warning, "Web pages cannot be shown: " + component.errorString().toStdString());
}

void BrowserWebView::InstallMessageHandler()
{
    EvaluateJavascript(QString(MessageHandlerScript).arg(messageMark).toStdString());
}

// The message counts only if the site that sent it is still shown when the message is delivered.
void BrowserWebView::Receive(const QString& message)
{
    Post(
        [this, sender = CurrentSite(*browser), text = message.toStdString()]
        {
            if (browser && sender == CurrentSite(*browser))
                OnWebviewMessageReceived.Raise(text);
        });
}

}

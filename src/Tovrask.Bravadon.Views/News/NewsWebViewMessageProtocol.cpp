#include "Tovrask.Bravadon.Views/News/NewsWebViewMessageProtocol.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

constexpr const char* MessageHandlerScript = R"(
window.Engine = {
    call(action, data) {
        const text = action + " " + JSON.stringify(data);
        const handler = window.webkit?.messageHandlers?.engineControl;
        if (handler)
            handler.postMessage(text);
        else
            window.location = "engine:" + text;
    }
};)";

constexpr const char* ReadinessCheckScript = R"(
clearTimeout(window.readinessCheckId);
window.readinessCheckId = setTimeout(() => {
    if (window.tk?.checkWebAppStatus() === true)
        window.Engine.call("tkReady", true);
}, 2000);)";

constexpr const char* NoBounceScript = R"(document.documentElement?.style.setProperty("overscroll-behavior", "none");)";

// Errors of the page, such as a missing picture, are reported only while the device is offline.
constexpr const char* ErrorCaptureScript = R"(
window.reportOfflineError ??= () => navigator.onLine || window.Engine.call("onError", "");
window.addEventListener("error", window.reportOfflineError, true);
window.addEventListener("unhandledrejection", window.reportOfflineError, true);)";

}

NewsWebViewMessageProtocol::NewsWebViewMessageProtocol()
{
    webView->OnWebviewMessageReceived.Add([this](const std::string& text) { Receive(text); });
    // At the start, the scripts may still run in the previous page. Therefore the bridge is installed twice.
    webView->OnWebViewStart.Add([this] { InstallBridge(); });
    webView->OnPageLoad.Add(
        [this](const std::string& url)
        {
            InstallBridge();
            OnPageLoad.Raise(url);
        });
}

void NewsWebViewMessageProtocol::SendData(std::string_view json)
{
    // The JSON text is sent inside a template literal of JavaScript. There, these characters must be escaped.
    std::string literal;
    for (const char character : json)
    {
        if (character == '\\' || character == '`' || character == '$')
            literal += '\\';
        literal += character;
    }
    webView->EvaluateJavascript("window.tk?.sendData(JSON.parse(`" + literal + "`));");
}

void NewsWebViewMessageProtocol::Show()
{
    webView->SetVisibility(true);
    webView->EvaluateJavascript("window.tk?.pageShown?.();");
}

void NewsWebViewMessageProtocol::DisableScrollBounce()
{
    mayBounce = false;
    webView->EvaluateJavascript(NoBounceScript);
}

void NewsWebViewMessageProtocol::InstallBridge()
{
    webView->EvaluateJavascript(MessageHandlerScript);
    webView->EvaluateJavascript(ReadinessCheckScript);
    webView->EvaluateJavascript(ErrorCaptureScript);
    if (!mayBounce)
        webView->EvaluateJavascript(NoBounceScript);
}

void NewsWebViewMessageProtocol::Receive(std::string text)
{
    // If a page sends a message as a link, the quotes may be encoded.
    text = QByteArray::fromStdString(text).replace("%22", "\"").toStdString();
    // A message consists of the name of an action, a space, and data as JSON.
    const size_t blank = text.find(' ');
    if (blank == std::string::npos)
        throw ArgumentException("Incompatible message! " + text);

    OnWebViewMessageReceived.Raise(
        {.Action = text.substr(0, blank), .Payload = text.substr(blank + 1), .PageUrl = webView->Url()});
}

}

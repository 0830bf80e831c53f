#pragma once

#include "Host.Qt/Web/WebViewComponent.h"

namespace Tovrask::Bravadon::Views
{

struct NewsWebViewMessage
{
    std::string Action;
    std::string Payload; // JSON
    std::string PageUrl; // address of the page that sent the message
};

// A web view, and the bridge to its page. The page calls window.Engine.call(action, data). The game calls
// window.tk.sendData(data), window.tk.checkWebAppStatus() and, when the player sees the page, window.tk.pageShown().
class NewsWebViewMessageProtocol
{
public:
    NewsWebViewMessageProtocol();

    Event<NewsWebViewMessage> OnWebViewMessageReceived;
    Event<std::string> OnPageLoad; // with the page's address; raised after the bridge was installed
    Event<>& OnConnectionError() { return webView->OnConnectionError; }

    Host::WebViewComponent& WebView() const { return *webView; }
    void SendData(std::string_view json);
    void Show();
    void DisableScrollBounce(); // for the current page and all later ones

private:
    void InstallBridge();
    void Receive(std::string text);

    const std::unique_ptr<Host::WebViewComponent> webView = Host::WebViewComponent::Create();
    bool mayBounce = true;
};

}

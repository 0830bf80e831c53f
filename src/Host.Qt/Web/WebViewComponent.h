#pragma once

#include "Base/Event.h"

#include <QtQuick/QQuickItem>

namespace Host
{

// Shows a web page in the area of its parent. The main loop raises the events, so their handlers may destroy the view.
class WebViewComponent : public QQuickItem
{
public:
    using Factory = std::function<std::unique_ptr<WebViewComponent>()>;

    static std::unique_ptr<WebViewComponent> Create(); // The browser engine starts with the first page.
    static void SetFactory(Factory factory);           // for tests; null for the browser engine

    Base::Event<> OnWebViewStart;
    Base::Event<std::string> OnPageLoad; // with the page's address
    Base::Event<> OnPageReload;
    Base::Event<> OnConnectionError; // also when there is no browser engine
    // A text that the page has posted to webkit.messageHandlers.engineControl, or written after "engine:" in a link.
    Base::Event<std::string> OnWebviewMessageReceived;

    virtual void LoadUrl(const std::string& url) = 0;
    virtual std::string Url() const = 0; // the current address, also after the player has followed links
    virtual void EvaluateJavascript(const std::string& code) = 0;
    virtual bool CanGoBack() const = 0;
    virtual void GoBack() = 0;

    void Reload();
    void PlaceIn(QQuickItem& rect);
    void SetVisibility(bool isVisible); // A hidden page goes on loading at full speed.
    bool IsShown() const { return opacity() > 0; }

protected:
    WebViewComponent() { SetVisibility(false); }

    void Post(std::function<void()> call); // runs `call` in the main loop, unless this view is destroyed first

private:
    void SetupBounds();
};

}

#pragma once

#include "Base/Event.h"

#include <QtQuick/QQuickItem>

namespace Host
{

// Shows a web page in its parent's place. Its events come from the main loop, so their handlers may destroy it.
class WebViewComponent : public QQuickItem
{
public:
    using Factory = std::function<std::unique_ptr<WebViewComponent>()>;

    static std::unique_ptr<WebViewComponent> Create(); // The browser engine starts with the first page.
    static void SetFactory(Factory factory);           // For tests. None: the browser engine.

    Base::Event<> OnWebViewStart;
    Base::Event<std::string> OnPageLoad; // with its address
    Base::Event<> OnPageReload;
    Base::Event<> OnConnectionError; // also when there is no browser engine
    // What the page has posted to webkit.messageHandlers.engineControl, or has written behind "engine:" in a link.
    Base::Event<std::string> OnWebviewMessageReceived;

    virtual void LoadUrl(const std::string& url) = 0;
    virtual std::string Url() const = 0; // where links have led meanwhile
    virtual void EvaluateJavascript(const std::string& code) = 0;
    virtual bool CanGoBack() const = 0;
    virtual void GoBack() = 0;

    void Reload();
    void PlaceIn(QQuickItem& rect);
    void SetVisibility(bool isVisible); // A hidden page goes on loading at full speed.
    bool IsShown() const { return opacity() > 0; }

protected:
    WebViewComponent() { SetVisibility(false); }

    void Post(std::function<void()> call); // unless this view is gone by then

private:
    void SetupBounds();
};

}

#pragma once

#include "Base/Task.h"
#include "Host.Qt/Web/WebViewComponent.h"
#include "Host/Http.h"
#include "Host/Platform.h"

namespace Host::Testing
{

// A web view that shows nothing. It requests its page through the platform's HTTP, so a delayed answer takes no real
// time, only the test's time. The test sends the messages that the page's script would send.
class FakeWebView : public WebViewComponent, public Base::TaskOwner
{
public:
    // `greeting` is the first message of each page.
    explicit FakeWebView(std::string greeting) : greeting(std::move(greeting)) {}

    std::string url;
    std::vector<std::string> scripts;
    int historyLength = 0;

    void LoadUrl(const std::string& address) override { Base::Spawn(Load(address)); }
    std::string Url() const override { return url; }
    void EvaluateJavascript(const std::string& code) override { scripts.push_back(code); }
    bool CanGoBack() const override { return historyLength > 0; }
    void GoBack() override { historyLength--; }

    void Send(std::string message)
    {
        Post([this, message] { OnWebviewMessageReceived.Raise(message); });
    }

private:
    Base::Task<> Load(std::string address)
    {
        url = address;
        Post([this] { OnWebViewStart.Raise(); });
        const HttpResponse response = co_await Platform::Current().http->Send({.url = address});
        if (response.status != 200)
            co_return Post([this] { OnConnectionError.Raise(); });

        Post([this] { OnPageLoad.Raise(url); });
        Send(greeting);
    }

    const std::string greeting;
};

}

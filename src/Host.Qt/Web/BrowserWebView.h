#pragma once

#include "Host.Qt/Web/WebViewComponent.h"

class QQmlEngine;

namespace Host
{

// Shows pages with Qt WebEngine. This QML plugin is loaded with the first page, so the game starts and runs without it.
// The program must set Qt::AA_ShareOpenGLContexts before it creates its application object.
class BrowserWebView : public WebViewComponent
{
    Q_OBJECT

public:
    BrowserWebView();
    ~BrowserWebView() override;

    static bool CanStart(); // true if the engine is installed, and its sandbox works or is switched off

    void LoadUrl(const std::string& url) override;
    std::string Url() const override;
    void EvaluateJavascript(const std::string& code) override;
    bool CanGoBack() const override;
    void GoBack() override;

    // Called by the browser.
    Q_INVOKABLE void handleStart();
    Q_INVOKABLE void handleLoad();
    Q_INVOKABLE void handleFailure();
    Q_INVOKABLE void handleConsoleMessage(const QString& line);
    // Returns true if the link is a message, which the browser must not follow.
    Q_INVOKABLE bool takeLink(const QUrl& link, bool isMainFrame);

private:
    void CreateBrowser();
    void InstallMessageHandler();
    void Receive(const QString& message);

    const QString messageMark; // marks messages of the page itself; unknown to frames inside the page
    std::unique_ptr<QQmlEngine> engine;
    std::unique_ptr<QObject> browser; // null until it is needed, or if it cannot start
};

}

#pragma once

#include "Host.Qt/Web/WebViewComponent.h"

class QQmlEngine;

namespace Host
{

// Qt WebEngine. It is a plugin of QML, loaded when the first page is: the game starts and runs without it.
// The program must set Qt::AA_ShareOpenGLContexts before it makes its application.
class BrowserWebView : public WebViewComponent
{
    Q_OBJECT

public:
    BrowserWebView();
    ~BrowserWebView() override;

    static bool CanStart(); // The engine is installed, and the system has a sandbox for it.

    void LoadUrl(const std::string& url) override;
    std::string Url() const override;
    void EvaluateJavascript(const std::string& code) override;
    bool CanGoBack() const override;
    void GoBack() override;

    // What the browser tells.
    Q_INVOKABLE void handleStart();
    Q_INVOKABLE void handleLoad();
    Q_INVOKABLE void handleFailure();
    Q_INVOKABLE void handleConsoleMessage(const QString& line);
    Q_INVOKABLE bool takeLink(const QUrl& link, bool isMainFrame); // True: it is a message, not to be followed.

private:
    void Init();
    void InstallMessageHandler();
    void Receive(const QString& message);

    const QString messageMark; // Frames within the page do not know it.
    std::unique_ptr<QQmlEngine> engine;
    std::unique_ptr<QObject> browser; // Null until it is needed, and where it cannot start.
};

}

#pragma once

#include "Host/WebSocket.h"

#include <QtCore/QTimer>
#include <QtWebSockets/QWebSocket>

namespace Host
{

class QtWebSocket : public IWebSocket
{
public:
    explicit QtWebSocket(const std::string& url);
    ~QtWebSocket() override;

    State GetState() const override;
    std::string GetError() const override;
    void Send(const std::string& text) override { socket.sendTextMessage(QString::fromStdString(text)); }
    std::vector<std::string> TakeFrames() override { return std::exchange(frames, {}); }

private:
    void LookUpAddresses(const QString& host);
    void LimitTimePerAddress(int addresses);

    QWebSocket socket;
    QTimer addressTimer; // ends the attempt to connect to one address of the host
    std::vector<std::string> frames;
};

}

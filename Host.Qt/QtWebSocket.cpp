#include "Host.Qt/QtWebSocket.h"

namespace Host
{

namespace
{

constexpr quint64 LargestFrameBytes = 1 << 20; // A larger one ends the connection.

}

QtWebSocket::QtWebSocket(const std::string& url)
{
    QObject::connect(&socket, &QWebSocket::textMessageReceived,
        [this](const QString& text) { frames.push_back(text.toStdString()); });
    QObject::connect(&socket, &QWebSocket::binaryMessageReceived,
        [this](const QByteArray& bytes) { frames.push_back(bytes.toStdString()); });
    socket.setMaxAllowedIncomingFrameSize(LargestFrameBytes);
    socket.setMaxAllowedIncomingMessageSize(LargestFrameBytes);
    socket.open(QUrl::fromEncoded(QByteArray::fromStdString(url)));
}

QtWebSocket::~QtWebSocket()
{
    socket.disconnect();
    socket.close(); // What was sent last still goes out.
}

IWebSocket::State QtWebSocket::GetState() const
{
    switch (socket.state())
    {
    case QAbstractSocket::HostLookupState:
    case QAbstractSocket::ConnectingState:
        return State::Opening;
    case QAbstractSocket::ConnectedState:
        return State::Open;
    default:
        return State::Closed;
    }
}

// Qt's own text may quote the address, which is signed.
std::string QtWebSocket::GetError() const
{
    const char* name = QMetaEnum::fromType<QAbstractSocket::SocketError>().valueToKey(socket.error());
    return name ? name : "";
}

}

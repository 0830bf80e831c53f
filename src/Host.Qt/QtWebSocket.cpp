#include "Host.Qt/QtWebSocket.h"

#include <QtCore/QCoreApplication>
#include <QtCore/QPointer>
#include <QtNetwork/QHostInfo>

namespace Host
{

namespace
{

constexpr quint64 LargestFrameBytes = 1 << 20;                   // A larger frame ends the connection.
constexpr std::chrono::milliseconds PatienceWithAddresses(8000); // Within this time, all addresses of a host are tried.

}

QtWebSocket::QtWebSocket(const std::string& url)
{
    QObject::connect(&socket, &QWebSocket::textMessageReceived,
        [this](const QString& text) { frames.push_back(text.toStdString()); });
    QObject::connect(&socket, &QWebSocket::binaryMessageReceived,
        [this](const QByteArray& bytes) { frames.push_back(bytes.toStdString()); });
    socket.setMaxAllowedIncomingFrameSize(LargestFrameBytes);
    socket.setMaxAllowedIncomingMessageSize(LargestFrameBytes);
    const QUrl address = QUrl::fromEncoded(QByteArray::fromStdString(url));
    socket.open(address);
    LookUpAddresses(address.host());
}

QtWebSocket::~QtWebSocket()
{
    socket.disconnect();
    socket.close(); // still sends the last messages
}

// Limits the time for each address of the host as soon as the number of addresses is known. The socket also looks up
// the host, but does not report this number.
void QtWebSocket::LookUpAddresses(const QString& host)
{
    const auto limitTime = [this, existingSocket = QPointer(&socket)](const QHostInfo& found)
    {
        if (existingSocket) // Null if this object was destroyed before the answer came.
            LimitTimePerAddress(static_cast<int>(found.addresses().size()));
    };
    QHostInfo::lookupHost(host, qApp, limitTime); // qApp, because Qt leaks memory if the receiver ends early
}

// Qt tries the addresses of a host one after the other, each for half a minute. On many networks, IPv6 addresses never
// answer. The caller would then give up before Qt tries the next address. So this function shortens Qt's timeout.
void QtWebSocket::LimitTimePerAddress(int addresses)
{
    if (addresses < 2)
        return;

    addressTimer.callOnTimeout(&socket,
        [this, left = addresses - 1]() mutable
        {
            // Qt's timeout is a timer below the socket. It runs until an address answers.
            for (QTimer* qtTimeout : socket.findChildren<QTimer*>())
            {
                if (qtTimeout->isActive())
                    qtTimeout->start(0); // Qt then tries the next address.
            }
            --left;
            if (left == 0)
                addressTimer.stop();
        });
    addressTimer.start(PatienceWithAddresses / addresses);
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

// Does not use Qt's error text, because it may contain the address, which includes a signature.
std::string QtWebSocket::GetError() const
{
    const char* name = QMetaEnum::fromType<QAbstractSocket::SocketError>().valueToKey(socket.error());
    return name ? name : "";
}

}

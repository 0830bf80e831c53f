#include "LocalServer/HttpListener.h"

#include "Base/Errors.h"
#include "Host/Http.h"
#include "LocalServer/GameServer.h"

#include <QtCore/QTimer>
#include <QtNetwork/QTcpSocket>
#include <http_parser.h>

namespace LocalServer
{

namespace
{

constexpr std::chrono::milliseconds DiskPollTime(5);
constexpr qsizetype MostConnections = 256; // A game opens six, and its web view opens six more.

// If `sendsHalf` is true, the connection ends after half of the body, to try the game on a bad connection.
void Send(QTcpSocket& socket, const Host::HttpResponse& response, bool sendsHalf)
{
    // If the request has failed, `error` is the whole status line.
    std::string text = response.error.empty() ? "HTTP/1.1 " + std::to_string(response.status) + " OK" : response.error;
    for (const auto& [name, value] : response.headers)
        text += "\r\n" + name + ": " + value;
    text += "\r\nContent-Length: " + std::to_string(response.body.size()) + "\r\n\r\n";
    text.append(response.body, 0, sendsHalf ? response.body.size() / 2 : response.body.size());

    socket.write(QByteArray::fromStdString(text));
    if (sendsHalf)
        socket.disconnectFromHost();
}

// Reads the requests of one socket. It is destroyed together with the socket.
class Connection : public QObject
{
public:
    Connection(QTcpSocket& socket, GameServer& server) : QObject(&socket), socket(socket), server(server)
    {
        http_parser_init(&parser, HTTP_REQUEST);
        parser.data = this;
        connect(&socket, &QTcpSocket::readyRead, this, [this] { Base::Guard([this] { Read(); }); });
        connect(&socket, &QTcpSocket::disconnected, &socket, &QObject::deleteLater);
    }

private:
    // The parser calls this for each piece of a text as it arrives. Any return value but 0 stops the parser.
    template<void (Connection::*Add)(std::string_view)>
    static int OnPiece(http_parser* parser, const char* text, size_t size)
    {
        auto& connection = *static_cast<Connection*>(parser->data);
        (connection.*Add)({text, size});
        const bool isTooLarge = connection.request.body.size() > LargestBody;
        return isTooLarge ? 1 : 0;
    }

    static int OnEnd(http_parser* parser)
    {
        auto& connection = *static_cast<Connection*>(parser->data);
        connection.request.method = http_method_str(static_cast<http_method>(parser->method));
        connection.completeRequests.push_back(std::exchange(connection.request, {}));
        connection.isInName = false;
        return 0;
    }

    void AddUrl(std::string_view piece) { request.url += piece; }

    void AddName(std::string_view piece)
    {
        if (!isInName)
            request.headers.emplace_back(); // This is the first piece of the next header's name.
        isInName = true;
        request.headers.back().first += piece;
    }

    void AddValue(std::string_view piece)
    {
        isInName = false;
        request.headers.back().second += piece;
    }

    void AddBody(std::string_view piece) { request.body += piece; }

    void Read()
    {
        if (server.trouble.isAbsent) // to try the game without a server
            return socket.abort();

        static constexpr http_parser_settings Listeners{
            .on_url = OnPiece<&Connection::AddUrl>,
            .on_header_field = OnPiece<&Connection::AddName>,
            .on_header_value = OnPiece<&Connection::AddValue>,
            .on_body = OnPiece<&Connection::AddBody>,
            .on_message_complete = OnEnd,
        };
        const QByteArray bytes = socket.readAll();
        http_parser_execute(&parser, &Listeners, bytes.data(), static_cast<size_t>(bytes.size()));
        if (parser.http_errno != HPE_OK)
            return socket.abort();

        if (completeRequests.empty())
            return; // The rest of the request has not arrived yet.

        // On each connection, a game waits for the answer before it sends the next request. A client that does not wait
        // is disconnected, because thousands of requests at once would keep all other clients waiting.
        if (completeRequests.size() > 1 || isAnswering || socket.bytesToWrite() > 0)
            return socket.abort();

        const Host::HttpRequest next = std::move(completeRequests.front());
        completeRequests.clear();
        AnswerTo(next);
    }

    // `server.trouble` contains faults to try the game on a bad connection.
    void AnswerTo(const Host::HttpRequest& next)
    {
        isAnswering = true;
        Host::HttpResponse answer = server.AnswerTo(next);
        const bool waitsForDisk = next.method != "GET"; // A GET request changes nothing.
        const bool sendsHalf = server.trouble.cutsOff;
        const auto delay = static_cast<int>(server.trouble.delay.TotalMilliseconds());
        QTimer::singleShot(delay, this,
            [this, response = std::move(answer), waitsForDisk, sendsHalf]
            { SendWhenSecure(response, waitsForDisk, sendsHalf); });
    }

    // If the request may have changed something, the answer waits until a power cut can no longer undo the change.
    void SendWhenSecure(const Host::HttpResponse& response, bool waitsForDisk, bool sendsHalf)
    {
        if (waitsForDisk && !server.AreSavesSecure())
            return QTimer::singleShot(
                DiskPollTime, this, [=, this] { SendWhenSecure(response, waitsForDisk, sendsHalf); });

        isAnswering = false;
        Send(socket, response, sendsHalf);
    }

    QTcpSocket& socket;
    GameServer& server;
    http_parser parser;
    Host::HttpRequest request; // the current request, as far as it has arrived
    bool isInName = false;     // whether the last piece belonged to the name of a header
    std::vector<Host::HttpRequest> completeRequests;
    bool isAnswering = false;
};

// A client could open connections without end, so the oldest ones are closed. If a game's idle connection was closed,
// the game opens another one.
void CloseOldestConnections(const QTcpServer& port)
{
    const QList<QTcpSocket*> oldestFirst = port.findChildren<QTcpSocket*>(Qt::FindDirectChildrenOnly);
    for (QTcpSocket* const socket : oldestFirst.first(std::max<qsizetype>(0, oldestFirst.size() - MostConnections)))
        socket->abort();
}

}

HttpListener::HttpListener(GameServer& server)
{
    if (!port.listen(QHostAddress::LocalHost))
        throw Base::IoException("The local server finds no free port.");

    server.address = "http://127.0.0.1:" + std::to_string(port.serverPort());
    QObject::connect(&port, &QTcpServer::newConnection,
        [this, &server]
        {
            while (QTcpSocket* socket = port.nextPendingConnection())
                new Connection(*socket, server); // The socket deletes this object.
            CloseOldestConnections(port);
        });
}

}

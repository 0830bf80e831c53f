#pragma once

#include "Base/Time.h"

#include <QtCore/QUrlQuery>
#include <QtHttpServer/QAbstractHttpServer>

#include <functional>
#include <map>
#include <string>
#include <string_view>

namespace LocalServer
{

struct Request
{
    std::string path;
    std::string uid; // of the player who asks
    QUrlQuery query;
    std::string body; // unpacked
};

struct Answer
{
    std::string body;
    int status = 200;
};

// What goes wrong with the answers, to try the game on a bad line.
struct Trouble
{
    Base::TimeSpan delay;
    bool cutsOff = false;     // Half of the answer comes, then the connection ends.
    bool damagesBody = false; // It no longer unpacks.
    int status = 0;           // Instead of the real one.
};

// Serves on the loopback address, in the event loop of whoever made it.
class HttpServer : public QAbstractHttpServer
{
public:
    using Service = std::function<Answer(const Request&)>;

    HttpServer(); // Throws when no port is free.

    std::string Address() const { return address; } // "http://127.0.0.1:49152"

    // For players: the request must carry a valid signature. A path that ends in "/" also stands for all below it.
    void Serve(std::string_view method, std::string_view path, Service service);
    void ServeEveryone(std::string_view method, std::string_view path, Service service);

    Trouble trouble;

private:
    struct Entry
    {
        Service service;
        bool isOpen;
    };

    bool handleRequest(const QHttpServerRequest& request, QTcpSocket* socket) override;
    void missingHandler(const QHttpServerRequest&, QTcpSocket*) override {}

    Answer AnswerTo(const QHttpServerRequest& request) const;
    const Entry* TryFind(const std::string& method, const std::string& path) const;

    std::string address;
    std::map<std::string, Entry, std::less<>> services; // by method and path
};

}

#include "LocalServer/HttpServer.h"

#include "Base/Errors.h"
#include "Base/Gzip.h"
#include "Base/Hash.h"
#include "Host/BuildSettings.h"

#include <QtCore/QMetaEnum>
#include <QtCore/QTimer>
#include <QtHttpServer/QHttpServerRequest>
#include <QtNetwork/QTcpSocket>

namespace LocalServer
{

namespace
{

std::string ValueOf(const QUrlQuery& query, const char* key)
{
    return query.queryItemValue(key, QUrl::FullyDecoded).toStdString();
}

bool IsSigned(const QUrlQuery& query)
{
    const std::string& salt = Host::BuildSettings::Current().requestSalt;
    return ValueOf(query, "s") == Base::Sha1(ValueOf(query, "u") + ValueOf(query, "t") + salt);
}

std::string Unpacked(const QByteArray& body)
{
    const std::string_view text(body.data(), static_cast<size_t>(body.size()));
    return Base::IsGzip(text) ? Base::Gunzip(text) : std::string(text);
}

std::string MethodOf(const QHttpServerRequest& request)
{
    const auto methods = QMetaEnum::fromType<QHttpServerRequest::Method>();
    return QByteArray(methods.valueToKey(static_cast<int>(request.method()))).toUpper().toStdString();
}

void Send(QTcpSocket& socket, const Answer& answer, bool isPacked, const Trouble& trouble)
{
    std::string body = isPacked ? Base::Gzip(answer.body) : answer.body;
    if (trouble.damagesBody && !body.empty())
        body.resize(body.size() - 1);

    const int status = trouble.status ? trouble.status : answer.status;
    QByteArray head = "HTTP/1.1 " + QByteArray::number(status) + " " + (status < 400 ? "OK" : "Refused") +
                      "\r\nContent-Type: application/json\r\nContent-Length: " + QByteArray::number(body.size()) +
                      (isPacked ? "\r\nContent-Encoding: gzip" : "") + "\r\n\r\n";
    if (trouble.cutsOff)
        body.resize(body.size() / 2);

    socket.write(head + QByteArray::fromStdString(body));
    if (trouble.cutsOff)
        socket.disconnectFromHost();
}

}

HttpServer::HttpServer()
{
    const quint16 port = listen(QHostAddress::LocalHost);
    if (port == 0)
        throw Base::IoException("The local server finds no free port.");

    address = "http://127.0.0.1:" + std::to_string(port);
}

void HttpServer::Serve(std::string_view method, std::string_view path, Service service)
{
    services[std::string(method) + std::string(path)] = {std::move(service), false};
}

void HttpServer::ServeEveryone(std::string_view method, std::string_view path, Service service)
{
    services[std::string(method) + std::string(path)] = {std::move(service), true};
}

const HttpServer::Entry* HttpServer::TryFind(const std::string& method, const std::string& path) const
{
    const auto exact = services.find(method + path);
    const auto folder = services.find(method + path.substr(0, path.rfind('/') + 1));
    return exact != services.end() ? &exact->second : folder != services.end() ? &folder->second : nullptr;
}

Answer HttpServer::AnswerTo(const QHttpServerRequest& request) const
{
    try
    {
        const std::string path = request.url().path().toStdString();
        const Entry* entry = TryFind(MethodOf(request), path);
        if (!entry)
            return {.status = 404};
        if (!entry->isOpen && !IsSigned(request.query()))
            return {.status = 403};

        return entry->service({path, ValueOf(request.query(), "u"), request.query(), Unpacked(request.body())});
    }
    catch (const Base::FormatException& error)
    {
        return {error.Message(), 400};
    }
    catch (...)
    {
        Base::Report(std::current_exception());
        return {.status = 500};
    }
}

bool HttpServer::handleRequest(const QHttpServerRequest& request, QTcpSocket* socket)
{
    const bool isPacked = request.value("Accept-Encoding").contains("gzip");
    const auto send = [socket, isPacked, answer = AnswerTo(request), trouble = trouble]
    { Send(*socket, answer, isPacked, trouble); };

    if (trouble.delay > Base::TimeSpan())
        QTimer::singleShot(static_cast<int>(trouble.delay.TotalMilliseconds()), socket, send);
    else
        send();
    return true;
}

}

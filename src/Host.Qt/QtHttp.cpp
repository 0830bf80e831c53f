#include "Host.Qt/QtHttp.h"

#include "Host.Qt/QtWebSocket.h"

#include <QtCore/QMetaEnum>
#include <QtCore/QTimer>
#include <QtNetwork/QNetworkInformation>
#include <QtNetwork/QNetworkReply>

#include <algorithm>

namespace Host
{

namespace
{

constexpr auto ShortestTimeout = Base::TimeSpan::FromSeconds(1);
constexpr auto LongestTimeout = Base::TimeSpan::FromDays(1);
constexpr int TimeoutParts = 20;

// When a player leaves a Wi-Fi, the open connections neither answer nor end. Not every system reports this, and such a
// connection looks like a slow one. So after some seconds of silence, the next request uses new connections. The limit
// is shorter while another request waits for an answer.
constexpr auto SilenceWhileIdle = Base::TimeSpan::FromSeconds(10);
constexpr auto SilenceWhileWaiting = Base::TimeSpan::FromSeconds(3);

QNetworkRequest NetworkRequestOf(const HttpRequest& request)
{
    QNetworkRequest result(QUrl::fromEncoded(QByteArray::fromStdString(request.url)));
    // Without this header, Qt would unpack a compressed body. The caller gets the body as the server has sent it.
    result.setRawHeader("Accept-Encoding", "identity");
    for (const auto& [name, value] : request.headers)
        result.setRawHeader(QByteArray::fromStdString(name), QByteArray::fromStdString(value));

    // With HTTP/2, Qt leaves requests without an answer if the server is about to close the connection.
    result.setAttribute(QNetworkRequest::Http2AllowedAttribute, false);
    return result;
}

// Does not use Qt's error text, because that text may contain the address with the player's id.
std::string ErrorOf(const QNetworkReply& reply, int status)
{
    if (status >= 400)
    {
        // The answer's status line. Qt returns only its parts, without the version.
        const QVariant reason = reply.attribute(QNetworkRequest::HttpReasonPhraseAttribute);
        return "HTTP/1.1 " + std::to_string(status) + " " + reason.toByteArray().toStdString();
    }
    if (reply.error() == QNetworkReply::NoError)
        return {};

    return QMetaEnum::fromType<QNetworkReply::NetworkError>().valueToKey(reply.error());
}

HttpResponse AnswerOf(QNetworkReply& reply)
{
    HttpResponse answer;
    answer.status = reply.attribute(QNetworkRequest::HttpStatusCodeAttribute).toInt();
    answer.error = ErrorOf(reply, answer.status);
    for (const auto& [name, value] : reply.rawHeaderPairs())
        answer.headers.emplace_back(name.toStdString(), value.toStdString());
    answer.body = reply.readAll().toStdString();
    return answer;
}

}

QtHttp::QtHttp()
{
    QNetworkInformation::loadBackendByFeatures(QNetworkInformation::Feature::Reachability);
    Reconnect(); // creates the first network manager
    const QNetworkInformation* const information = QNetworkInformation::instance();
    if (!information)
        return;

    const auto reconnect = [this] { Reconnect(); };
    QObject::connect(information, &QNetworkInformation::reachabilityChanged, &listener, reconnect);
    QObject::connect(information, &QNetworkInformation::transportMediumChanged, &listener, reconnect);
}

Reachability QtHttp::GetReachability() const
{
    const QNetworkInformation* const information = QNetworkInformation::instance();
    if (!information)
        return Reachability::LocalNetwork; // Without this information, the game assumes a connection.
    if (information->reachability() == QNetworkInformation::Reachability::Disconnected)
        return Reachability::None;

    const bool isCellular = information->transportMedium() == QNetworkInformation::TransportMedium::Cellular;
    return isCellular ? Reachability::MobileData : Reachability::LocalNetwork;
}

Base::Task<HttpResponse> QtHttp::Send(HttpRequest request, Base::CancellationToken token)
{
    const Base::TaskSource<HttpResponse> source;
    const QNetworkRequest networkRequest = NetworkRequestOf(request);
    if (!networkRequest.url().scheme().startsWith("http")) // Qt would also read local files.
    {
        source.SetResult({.error = "ProtocolUnknownError"});
        return source.GetTask();
    }

    ReconnectAfterSilence();
    QNetworkReply* const reply = networks.back()->sendCustomRequest(
        networkRequest, QByteArray::fromStdString(request.method), QByteArray::fromStdString(request.body));
    LimitTime(reply, source, request.timeout);

    // The function for `finished` below keeps this subscription until the request has ended.
    const auto cancellation = std::make_shared<Base::Subscription>(token.OnCanceled(
        [source, reply]
        {
            source.Cancel();
            reply->abort();
        }));
    QObject::connect(reply, &QNetworkReply::metaDataChanged, reply, [this] { silentSince = Base::DateTime::UtcNow(); });
    QObject::connect(reply, &QNetworkReply::finished, reply,
        [source, reply, cancellation]
        {
            cancellation->End();
            const bool isCanceled = reply->error() == QNetworkReply::OperationCanceledError;
            if (!isCanceled) // A canceled request has no answer.
                source.SetResult(AnswerOf(*reply));
            reply->deleteLater();
        });
    return source.GetTask();
}

// Ends the request with an error when its time is up. Does not use Qt's own timeout, because that timeout starts again
// with every byte that arrives. While the game draws a frame for seconds, it cannot receive an answer. So the timeout
// is divided into parts, and even the longest frame uses up only one part.
void QtHttp::LimitTime(QNetworkReply* reply, Base::TaskSource<HttpResponse> source, Base::TimeSpan timeout)
{
    const auto limited = std::clamp(timeout, ShortestTimeout, LongestTimeout);
    auto* const timer = new QTimer(reply);
    timer->callOnTimeout(reply,
        [this, reply, source, partsLeft = TimeoutParts]() mutable
        {
            if (--partsLeft != 0)
                return;

            source.SetResult({.error = "Request timeout"});
            reply->abort();
            // The connection may be broken, so new requests must not use the manager of this request.
            if (reply->manager() == networks.back().get())
                Reconnect();
        });
    timer->start(static_cast<int>(limited.TotalMilliseconds() / TimeoutParts));
}

// After a change of networks, open connections may neither answer nor end. So requests use new connections after some
// seconds of silence.
void QtHttp::ReconnectAfterSilence()
{
    const Base::DateTime now = Base::DateTime::UtcNow();
    const bool isWaiting = networks.back()->findChild<QNetworkReply*>(); // true if an earlier request has no answer yet
    const Base::TimeSpan longestSilence = isWaiting ? SilenceWhileWaiting : SilenceWhileIdle;
    if (now - silentSince > longestSilence)
        Reconnect();
    else if (!isWaiting)
        silentSince = now; // No answer was expected, so the silence so far does not count.
}

void QtHttp::Reconnect()
{
    const auto isIdle = [](const std::unique_ptr<QNetworkAccessManager>& network)
    { return !network->findChild<QNetworkReply*>(); };
    std::erase_if(networks, isIdle); // Other networks are kept until their requests have ended.
    networks.push_back(std::make_unique<QNetworkAccessManager>());
    silentSince = Base::DateTime::UtcNow();
}

std::unique_ptr<IWebSocket> QtHttp::OpenWebSocket(const std::string& url) { return std::make_unique<QtWebSocket>(url); }

}

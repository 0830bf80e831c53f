#pragma once

#include "Host/Http.h"

#include <QtNetwork/QNetworkAccessManager>

#include <memory>
#include <vector>

namespace Host
{

class QtHttp : public IHttp
{
public:
    QtHttp();

    Reachability GetReachability() const override;
    Base::Task<HttpResponse> Send(HttpRequest request, Base::CancellationToken token = {}) override;
    std::unique_ptr<IWebSocket> OpenWebSocket(const std::string& url) override;

private:
    void LimitTime(QNetworkReply* reply, Base::TaskSource<HttpResponse> source, Base::TimeSpan timeout);
    void ReconnectAfterSilence();
    void Reconnect();

    // Each manager has its own connections, and only the last one gets new requests. The others stay at least until
    // their requests have ended. When this object is destroyed, open requests end with a CanceledException.
    std::vector<std::unique_ptr<QNetworkAccessManager>> networks;
    // When the current silence began. Answers, Reconnect() and requests that are sent while no other one waits set it
    // to the current time.
    Base::DateTime silentSince;
    const QObject listener; // receives the system's messages about networks
};

}

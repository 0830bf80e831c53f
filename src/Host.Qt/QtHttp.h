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
    void AvoidSilence();
    void Reconnect();

    // Each has connections of its own, and only the last one gets new requests. The others stay for those who still
    // wait for an answer: whoever does so when his goes gets a CanceledException.
    std::vector<std::unique_ptr<QNetworkAccessManager>> networks;
    Base::DateTime silentSince; // the last answer, or the first question after it
    const QObject listener;     // to what the system tells of networks
};

}

#pragma once

#include "Host/Http.h"

#include <QtNetwork/QNetworkAccessManager>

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
    QNetworkAccessManager network; // Whoever still waits for an answer when it goes gets a CanceledException.
};

}

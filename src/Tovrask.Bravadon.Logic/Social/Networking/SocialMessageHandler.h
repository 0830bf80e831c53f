#pragma once

#include "Base/MainLoop.h"
#include "Host/WebSocket.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/ISocialMessageHandler.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/SocialClientSignatureBuilder.h"

namespace Tovrask::Bravadon::Logic
{

struct SocialIdentity;

// Null for what cannot be read, such as a type that only a newer game knows.
Ref<Networking::SocialMessage> TryParseFrame(const std::string& frame);

// The channel to the real server: a socket that is kept alive, and opened again after growing pauses. What arrives is
// handed out once a frame, in its order.
class SocialMessageHandler : public ISocialMessageHandler
{
public:
    explicit SocialMessageHandler(const SocialIdentity& identity);

    TimeSpan LivenessCheckInterval =
        TimeSpan::FromSeconds(10); // between pings; the patience with each, and with opening

    bool IsConnected() const override { return isConnected; }
    void SetURL(const std::string& webSocketUrl, const std::string& customSignature = {}) override;
    void StartConnection() override;
    void CloseConnection() override;
    void SendMessage(const Networking::SocialMessage& message) override;

    void CancelReconnections(); // An open socket stays open.

private:
    void Connect();
    void Pump();
    void OnOpened();
    void OnEnded();
    void ScheduleReconnection();
    void Ping();
    void Receive(const std::string& frame);

    const SocialIdentity& identity;
    std::string baseUrl;
    SocialClientSignatureBuilder signatureBuilder;

    std::shared_ptr<Host::IWebSocket> socket;
    bool isConnected = false;
    bool hasHeard = false; // since the last ping
    Timer deadline;        // for opening, or for an answer to the ping

    bool shouldReconnect = false;
    bool isFirstAttempt = false;
    bool wasFailureReported = false;
    int reconnectionDelayMilliseconds = 0;
    Timer reconnection;

    Subscriptions subscriptions;
};

}

#pragma once

#include "Base/MainLoop.h"
#include "Host/WebSocket.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/ISocialMessageHandler.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/SocialClientSignatureBuilder.h"

namespace Tovrask::Bravadon::Logic
{

struct SocialIdentity;

// Returns null if the text cannot be read, for example because only a newer version of the game has this type of
// message.
Ref<Networking::SocialMessage> TryParseFrame(const std::string& frame);

// The channel to the real server. The socket is kept alive, and if it closes, it is opened again after growing pauses.
// In each frame of the game, all messages that have arrived are passed on in their order.
class SocialMessageHandler : public ISocialMessageHandler
{
public:
    explicit SocialMessageHandler(const SocialIdentity& identity);

    // The interval between pings. Also the timeout of a ping and of opening the connection.
    TimeSpan LivenessCheckInterval = TimeSpan::FromSeconds(10);

    bool IsConnected() const override { return isConnected; }
    void SetURL(const std::string& webSocketUrl, const std::string& customSignature = {}) override;
    void StartConnection() override;
    void CloseConnection() override;
    void SendMessage(const Networking::SocialMessage& message) override;

    void CancelReconnections(); // An open socket stays open.

private:
    void Connect();
    std::string GetSignedUrl() const;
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
    bool hasReceivedMessage = false; // true if something has arrived since the last ping
    Timer deadline;                  // timeout for opening the socket or for an answer to a ping

    bool shouldReconnect = false;
    bool isFirstAttempt = false;
    bool wasFailureReported = false;
    int reconnectionDelayMilliseconds = 0;
    Timer reconnection;

    Subscriptions subscriptions;
};

}

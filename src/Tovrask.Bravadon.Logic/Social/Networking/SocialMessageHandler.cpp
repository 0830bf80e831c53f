#include "Tovrask.Bravadon.Logic/Social/Networking/SocialMessageHandler.h"

#include "Base/Json.h"
#include "Base/Random.h"
#include "Base/Url.h"
#include "Host/Http.h"
#include "Host/Platform.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendJson.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/NullElements.h"
#include "Tovrask.Bravadon.Logic/Social/SocialIdentity.h"
#include "Tovrask.Bravadon.Networking/Names/Gate.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Networking;
using State = Host::IWebSocket::State;

namespace
{

constexpr int ReconnectionStepMilliseconds = 200;

}

Ref<SocialMessage> TryParseFrame(const std::string& frame)
{
    try
    {
        const Ref<SocialMessage> message = Gate::Read<SocialMessage>(frame);
        return HasNullElements(message) ? nullptr : message;
    }
    catch (const FormatException&)
    {
        return nullptr;
    }
}

SocialMessageHandler::SocialMessageHandler(const SocialIdentity& identity) : identity(identity)
{
    Host::Platform& platform = Host::Platform::Current();
    subscriptions.push_back(platform.frames.During(Host::FrameStage::Actions).Subscribe([this] { Pump(); }));
    subscriptions.push_back(platform.events.OnEvent.Subscribe(
        [this](Host::ApplicationEvent event)
        {
            if (event == Host::ApplicationEvent::Resume && isConnected)
                Ping(); // No pings were sent while the game was paused, and the server may have closed the connection.
        }));
    On(MessageTypes::ServerError)
        .Add(
            [this](const Ref<SocialMessage>& message)
            {
                if (message->Error() == ErrorMessageType::UserConnectedFromDifferentDevice)
                    CancelReconnections(); // If both devices reconnected, they would disconnect each other forever.
            });
}

void SocialMessageHandler::SetURL(const std::string& webSocketUrl, const std::string& customSignature)
{
    baseUrl = webSocketUrl.substr(0, webSocketUrl.find_last_not_of('/') + 1);
    signatureBuilder = {customSignature};
}

void SocialMessageHandler::StartConnection()
{
    CloseConnection();
    shouldReconnect = true;
    isFirstAttempt = true; // If a later attempt succeeds, OnReconnect is also raised.
    reconnectionDelayMilliseconds = ReconnectionStepMilliseconds;
    Connect();
}

void SocialMessageHandler::CloseConnection()
{
    CancelReconnections();
    socket = nullptr;
    isConnected = false;
    deadline.End();
}

void SocialMessageHandler::SendMessage(const SocialMessage& message)
{
    if (isConnected)
        return socket->Send(WriteJson(&message, BackendConfigs::BackendJson));

    // Reports only the type, because the rest may contain texts that the player has written.
    Report(std::make_exception_ptr(InvalidOperationException(
        Format("Cannot send websocket message without a connection. {0}", NameOfValue(message.Type.value())))));
}

void SocialMessageHandler::CancelReconnections()
{
    shouldReconnect = false;
    reconnection.End();
}

void SocialMessageHandler::Connect()
{
    if (!baseUrl.empty())
        socket = Host::Platform::Current().http->OpenWebSocket(GetSignedUrl());
    if (!socket) // Without an address, there is no socket. SetURL may set the address before the next attempt.
        return ScheduleReconnection();

    // If the connection does not open before the deadline, the attempt has failed.
    deadline = MainLoop::After(LivenessCheckInterval, [this] { OnEnded(); });
}

std::string SocialMessageHandler::GetSignedUrl() const
{
    const std::string socialId = identity.SocialId();
    const std::string timestamp = std::to_string(DateTime::UtcNow().UnixMilliseconds());
    const std::string signature = signatureBuilder.GetSignatureHash(socialId, timestamp);
    return Format("{0}/ws/social/{1}?t={2}&s={3}", baseUrl, EncodeUrl(socialId), timestamp, signature);
}

void SocialMessageHandler::Pump()
{
    if (!socket)
        return;

    const std::weak_ptr pumpedSocket = socket; // A listener may close the connection and destroy this socket.
    const std::vector<std::string> frames = socket->TakeFrames();
    if (!isConnected && socket->GetState() == State::Open)
        Guard([this] { OnOpened(); });
    for (size_t i = 0; i < frames.size() && !pumpedSocket.expired(); ++i)
        Guard([&] { Receive(frames[i]); });
    // This check comes last, so that the last messages are read even if the server has already closed the socket.
    if (!pumpedSocket.expired() && socket->GetState() == State::Closed)
        OnEnded();
}

void SocialMessageHandler::OnOpened()
{
    // `isFirstAttempt` is read before the events, because a listener may start a new connection.
    const bool isReconnection = !isFirstAttempt;
    isConnected = true;
    wasFailureReported = false;
    reconnectionDelayMilliseconds = ReconnectionStepMilliseconds;
    Ping(); // From now on, pings check that the server still answers.
    OnConnect.Raise();
    if (isReconnection)
        OnReconnect.Raise();
}

void SocialMessageHandler::OnEnded()
{
    const bool wasConnected = std::exchange(isConnected, false);
    if (!wasConnected && !wasFailureReported) // If several attempts in a row fail, only the first one is reported.
    {
        wasFailureReported = true;
        Report(std::make_exception_ptr(IoException("Websocket connection error " + socket->GetError())));
    }
    socket = nullptr;
    deadline.End();
    ScheduleReconnection();
    if (wasConnected)
        OnConnectionLost.Raise();
}

// The delay is partly random, so that not all devices reconnect at the same moment. It grows with each failed attempt,
// without a limit.
void SocialMessageHandler::ScheduleReconnection()
{
    if (!shouldReconnect)
        return;

    isFirstAttempt = false;
    reconnectionDelayMilliseconds += Random::Range(0, ReconnectionStepMilliseconds);
    reconnection = MainLoop::After(TimeSpan::FromMilliseconds(reconnectionDelayMilliseconds), [this] { Connect(); });
    reconnectionDelayMilliseconds += ReconnectionStepMilliseconds;
}

void SocialMessageHandler::Ping()
{
    hasReceivedMessage = false;
    SendMessage(SocialMessage(MessageTypes::Ping, identity.SocialId()));
    deadline = MainLoop::After(LivenessCheckInterval,
        [this]
        {
            if (hasReceivedMessage)
                Ping();
            else
                OnEnded();
        });
}

void SocialMessageHandler::Receive(const std::string& frame)
{
    hasReceivedMessage = hasReceivedMessage || !frame.empty();
    Publish(TryParseFrame(frame));
}

}

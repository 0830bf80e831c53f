#pragma once

#include "Base/Event.h"
#include "Tovrask.Bravadon.Networking/Social/SocialMessage.h"

#include <map>

namespace Tovrask::Bravadon::Logic
{

// The interface of the realtime channel to the social server.
class ISocialMessageHandler
{
public:
    virtual ~ISocialMessageHandler() = default;

    Event<> OnConnect;
    Event<> OnReconnect;      // raised after OnConnect if the connection was lost or an earlier attempt has failed
    Event<> OnConnectionLost; // not raised by CloseConnection

    // Example: On(MessageTypes::RefreshFriends).Subscribe(...)
    Event<Ref<Networking::SocialMessage>>& On(Networking::MessageTypes type) { return listeners[type]; }

    virtual bool IsConnected() const = 0;
    virtual void SetURL(
        const std::string& webSocketUrl, const std::string& customSignature = {}) = 0; // used by the next connection
    virtual void StartConnection() = 0; // Closes an open connection first. Tries until it succeeds.
    virtual void CloseConnection() = 0;
    virtual void SendMessage(const Networking::SocialMessage& message) = 0; // lost if there is no connection

protected:
    void Publish(const Ref<Networking::SocialMessage>& message)
    {
        if (message && message->Type)
            On(*message->Type).Raise(message);
    }

private:
    std::map<Networking::MessageTypes, Event<Ref<Networking::SocialMessage>>> listeners;
};

}

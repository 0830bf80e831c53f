#pragma once

#include "LocalServer/GameServer.h"
#include "Tovrask.ApplicationEvents/ApplicationEventsDispatcher.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.Native/NativePlugins.h"

namespace LocalServer::Testing
{

// A player without screens who uses the game's own social client. The server sees this player as a separate device. It
// connects within a few frames, over the platform's network.
class SocialDevice
{
public:
    SocialDevice(GameServer& server, const std::string& name, int prestige = 1000); // The name is also the uid.

    std::string Id() const { return social.Identity.SocialId(); }
    Tovrask::Bravadon::Logic::SocialContext* operator->() { return &social; }

    const Tovrask::Bravadon::Networking::ApiClientInfo clientInfo;
    Tovrask::ApplicationEvents::ApplicationEventsDispatcher events;
    Tovrask::Bravadon::Logic::UserContext user;
    Tovrask::Bravadon::Logic::ApplicationContext application;

private:
    Base::Event<> configured;
    Tovrask::Native::ShareLinkPlugin shareLink;
    Tovrask::Bravadon::Logic::SocialContext social{{application, user, configured, shareLink, clientInfo}};
};

}

#pragma once

#include "Tovrask.Bravadon.Logic/Social/Mocks/LocalMockApiHandler.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"

namespace Tovrask::Bravadon::Controllers
{

struct Context;

// Lets friends and guilds talk to the real server or to invented people in memory, until the game ends. Screens that
// are open keep whom they talk to, so show others after a change.
class SocialProviderHelper
{
public:
    explicit SocialProviderHelper(Controllers::Context& context) : context(context) {}

    Logic::SocialContext& Social() const; // the one in use
    bool IsLocalMock() const { return Social().LocalMockApi() != nullptr; }
    bool IsRemoteServer() const { return Social().IsRemoteServer(); }
    bool IsLocalMock(Logic::LocalMockNetworkSimulationMode mode) const;

    void SetRemote() const;
    void SetLocalMock(Logic::LocalMockNetworkSimulationMode mode) const;
    void SetupConnection() const;

private:
    void Use(Logic::SocialContext& social) const;

    Controllers::Context& context;
};

}

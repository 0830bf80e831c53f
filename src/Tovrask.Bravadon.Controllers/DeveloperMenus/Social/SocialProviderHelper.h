#pragma once

#include "Tovrask.Bravadon.Logic/Social/Mocks/LocalMockApiHandler.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"

namespace Tovrask::Bravadon::Controllers
{

struct Context;

inline constexpr const char* TestChatGuildId = "793778079"; // the guild on the real server that developers join

// Switches friends and guilds between the real server and a mock with simulated players, until the game ends. Open
// screens keep their server, so open new ones after a switch.
class SocialProviderHelper
{
public:
    explicit SocialProviderHelper(Controllers::Context& context) : context(context) {}

    Logic::SocialContext& Social() const; // the real or the mocked context, whichever is in use
    bool IsLocalMock() const { return Social().LocalMockApi() != nullptr; }
    bool IsRemoteServer() const { return Social().IsRemoteServer(); }
    bool IsLocalMock(Logic::LocalMockNetworkSimulationMode mode) const;

    void SetRemote() const;
    void SetLocalMock(Logic::LocalMockNetworkSimulationMode mode) const;
    void SetupConnection() const;

private:
    void SwitchTo(Logic::SocialContext& social) const;

    Controllers::Context& context;
};

}

#include "LocalServer/GameServer.h"
#include "Tovrask.Bravadon.Controllers/Settings/SettingsScreens.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"
#include "Tovrask.Native/NativeFactory.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Game
{

TEST(DeepLinks, InvitationsAreSentUntilAccepted)
{
    PlayedGame game({}, {.link = "https://example.com/invite?rid=inviter&sid=ABC"});
    int status = 500; // The server fails at first.
    int requests = 0;
    const std::string route = LocalServer::GamePath + "v1/social/inviteAccepted";
    game.Server().routes.Remove(route);
    game.Server().routes.Post(route,
        [&](const LocalServer::Request& request)
        {
            EXPECT_NE(request.body.find("inviter"), std::string::npos);
            requests++;
            return LocalServer::Answer{.body = "{}", .status = status};
        });
    game.WaitForHome();
    game.WaitUntil([&] { return requests > 0; }, "the first request");
    game.WaitUntilAtRest();
    const Native::ShareLinkPlugin& device = game.Context().NativeFactory.ShareLinkPlugin;
    EXPECT_NE(device.GetFirebaseDeepLink(), "") << "The device must keep the link for the next request.";

    status = 200;
    const int failedRequests = requests;
    game.Push(Controllers::NewSettingsState); // The game sends the invitation again whenever another screen opens.
    game.WaitUntil([&] { return device.GetFirebaseDeepLink().empty(); }, "the accepted request");
    game.PressBack();
    game.WaitUntilAtRest();
    EXPECT_EQ(requests, failedRequests + 1) << "An accepted invitation must not be sent again.";
}

}

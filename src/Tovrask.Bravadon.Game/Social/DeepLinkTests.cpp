#include "LocalServer/GameServer.h"
#include "Tovrask.Bravadon.Controllers/Settings/SettingsScreens.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"
#include "Tovrask.Native/NativeFactory.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Game
{

TEST(DeepLinks, AnInvitationIsReportedUntilTheBackendHasTakenIt)
{
    PlayedGame game({}, {.link = "https://example.com/invite?rid=inviter&sid=ABC"});
    int status = 500;
    int requests = 0;
    game.Server().routes.Remove(LocalServer::GamePath + "v1/social/inviteAccepted");
    game.Server().routes.Post(LocalServer::GamePath + "v1/social/inviteAccepted",
        [&](const LocalServer::Request& request)
        {
            EXPECT_NE(request.body.find("inviter"), std::string::npos);
            requests++;
            return LocalServer::Answer{.body = "{}", .status = status};
        });
    game.WaitForHome();
    game.WaitUntil([&] { return requests > 0; });
    game.WaitUntilAtRest();
    const Native::ShareLinkPlugin& device = game.Context().NativeFactory.ShareLinkPlugin;
    EXPECT_NE(device.GetFirebaseDeepLink(), "");

    status = 200;
    const int refused = requests;
    game.Push(Controllers::NewSettingsState);
    game.WaitUntil([&] { return device.GetFirebaseDeepLink().empty(); });
    game.PressBack();
    game.WaitUntilAtRest();
    EXPECT_EQ(requests, refused + 1);
}

}

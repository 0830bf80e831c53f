#pragma once

#include "LocalServer/Testing/DirectHttp.h"
#include "LocalServer/Testing/ServerControls.h"
#include "LocalServer/Testing/SocialDevice.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Data/Social/SocialData.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedTournamentTest.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Friends/SocialFriendsProvider.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.Bravadon.Views/Friends/FriendsUiViews.h"
#include "Tovrask.Native/NativeFactory.h"

namespace Tovrask::Bravadon::Game
{

// A connected player on the home screen, and Bob, a second player without screens.
class FriendsTest : public PlayedTournamentTest
{
protected:
    FriendsTest()
    {
        Screen();
        bob.emplace(game->Server(), "Bob");
        game->WaitUntil(
            [this] { return Social().IsSocialAvailable() && Bob().IsSocialAvailable(); }, "the connections");
    }

    Logic::SocialContext& Social() const { return *Context().Application.Social; }
    Logic::SocialContext& Bob() { return *bob->operator->(); }
    std::string PlayerId() const { return Social().Identity.SocialId(); }
    static std::string Uid() { return Native::DeviceInfo::Uid(); }

    void Pass(double seconds) { game->Pass(seconds); }

    void BefriendBob()
    {
        Bob().Friends.CreateFriendshipRequest(PlayerId());
        Pass(1);
        Social().Friends.AcceptRequest(bob->Id());
        Pass(2);
    }

    void OpenFriendList()
    {
        game->Tap("Friends");
        game->WaitFor<Views::FriendListStateUiView>();
    }

    std::optional<LocalServer::Testing::SocialDevice> bob;
};

}

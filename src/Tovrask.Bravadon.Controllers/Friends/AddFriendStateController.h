#pragma once

#include "Tovrask.Bravadon.Controllers/Social/SocialStateController.h"
#include "Tovrask.Bravadon.Controllers/Social/UserRows.h"
#include "Tovrask.Bravadon.Logic/Friends/FriendsStateModels.h"
#include "Tovrask.Bravadon.Views/Friends/FriendsUiViews.h"

namespace Tovrask::Bravadon::Config
{
struct AddFriendStateConfig;
}

namespace Tovrask::Bravadon::Controllers
{

// Suggests recent opponents as new friends. The results of a search replace these suggestions.
class AddFriendStateController : public SocialStateController<Views::AddFriendStateUiView>
{
public:
    explicit AddFriendStateController(Controllers::Context& context);

    Logic::AddFriendStateModel Model;

    std::optional<Data::NavigationalSettings> NavigationalSettings() override { return Data::OnlyBackButton(); }
    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() override { return Data::UsualCurrencyBar(); }

protected:
    void OnCreate() override;
    void OnTransitionInCompleted() override;

private:
    const Config::AddFriendStateConfig& StateConfig() const;
    void ConnectReferrals();
    void InviteFriend();
    void PresentReferralTooltip();
    void ClaimReferralReward(int index, Host::SceneObject* cell);
    Task<> RequestPlayers();
    void ShowResult(const Logic::AddFriendStateModel::Users& users);
    void ShowUsers(const Logic::AddFriendStateModel::Users& users);
    void TryAddPlayer(const Networking::SocialUserData& user, Views::SocialUserCellUiView& cell);

    UserRows userRows;
    int latestRequest = 0;           // Answers to earlier requests are ignored.
    bool showsSearchResults = false; // If false, the list shows recent opponents.
};

}

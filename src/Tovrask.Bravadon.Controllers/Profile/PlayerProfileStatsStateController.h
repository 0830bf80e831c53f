#pragma once

#include "Tovrask.Bravadon.Controllers/Navigation/ITabNavigation.h"
#include "Tovrask.Bravadon.Controllers/Profile/ProfileScreens.h"
#include "Tovrask.Bravadon.Controllers/Social/SocialStateController.h"
#include "Tovrask.Bravadon.Logic/Profile/PlayerProfileActionsModel.h"
#include "Tovrask.Bravadon.Logic/Profile/PlayerProfileStatsStateModel.h"
#include "Tovrask.Bravadon.Views/Profile/PlayerProfileStatsStateUiView.h"

namespace Tovrask::Bravadon::Config
{
struct PlayerProfileStatsStateConfig;
}

namespace Tovrask::Bravadon::Logic
{
class GuildsHandler;
}

namespace Tovrask::Bravadon::Controllers
{

class PlayerProfileStatsStateController
    : public SocialStateController<Views::PlayerProfileStatsStateUiView>,
      public ITabNavigation
{
public:
    PlayerProfileStatsStateController(PlayerProfileStatsStateArgs args, Controllers::Context& context);

    const PlayerProfileStatsStateArgs StateArgs;
    Logic::PlayerProfileStatsStateModel Model;
    std::optional<Logic::PlayerProfileActionsModel> Actions; // set once another player's profile is loaded
    Event<> OnInitializationComplete;
    Event<> OnRequestAvatarSelectionOpen;
    Event<> OnInviteActionSent;
    Event<> OnInviteCancelSent;
    Event<> OnPlayerKicked;
    Event<> OnGuildRequestAccepted;
    Event<> OnGuildRequestDenied;

    TabFamily GetNavigationType() const override { return TabFamily::PlayerProfile; }
    bool ShouldShowTabsNavigationBar() const override { return Model.IsPlayerProfile; }
    std::optional<Data::NavigationalSettings> NavigationalSettings() override { return {{.HideNavigationBar = true}}; }
    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() override { return Data::NoCurrencyBar(); }

protected:
    void OnCreate() override;
    void OnBringToFront() override;

private:
    const Config::PlayerProfileStatsStateConfig& StateConfig() const;
    void ListenToHeader();
    void ListenToSections();
    Task<> Fetch();
    void ShowPlayer();
    void ShowGuild();
    void ShowMostUsed();
    void ShowStatistics();
    void ShowRanked();
    void ShowFormation();
    void SwitchFormation(bool toRight);
    void JumpToFormation(int index);
    void OpenChampion(const std::string& id, int level);
    Data::PlayerProfileRankEntryViewData DescribeSeason(
        const Data::ClassicRankedSeasonHistoryData& season, const Ref<Data::RankData>& rank);

    // These functions are defined in PlayerProfileActions.cpp.
    void SetUpActions();
    void UpdateActionButtons();
    void ListenToFriendButtons();
    void ListenToGuildChanges();
    void OnOwnGuildChanged();
    void ListenToGuildButtons();
    Logic::GuildsHandler& Guilds() const;
    Task<> UpdateGuild();
    void LockSocialButtons();
    void AskToRemoveFriendOrDenyRequest();
    void InviteToGuild();
    void CancelGuildInvite();
    void AcceptGuildRequest();
    void AskToDenyGuildRequest();
    void AskToKickFromGuild();
    void SendConfirmedRequest(Task<Logic::ApiCallResult<>> request, const Event<>& success);
    std::string GetNameWithFlag() const;

    bool isInOwnGuild = false; // true if the shown player is in the current player's guild
};

}

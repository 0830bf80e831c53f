#pragma once

#include "Tovrask.Bravadon.Controllers/Navigation/ITabNavigation.h"
#include "Tovrask.Bravadon.Controllers/RankedMode/RankedLeaderboardController.h"
#include "Tovrask.Bravadon.Controllers/RankedMode/RankedScreens.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Logic/RankedMode/PlayerProfileRanksStateModel.h"
#include "Tovrask.Bravadon.Views/RankedMode/PlayerProfileRanksStateUiView.h"

namespace Tovrask::Bravadon::Controllers
{

// The screen with the ranked season, all ranks and the leaderboards.
class PlayerProfileRanksStateController
    : public StateController<Views::PlayerProfileRanksStateUiView>,
      public ITabNavigation
{
public:
    PlayerProfileRanksStateController(PlayerProfileRanksStateArgs args, Controllers::Context& context);

    const PlayerProfileRanksStateArgs StateArgs;

    const Logic::PlayerProfileRanksStateModel& Model() const { return model.value(); }
    RankedLeaderboardController& LeaderboardController() { return leaderboard.value(); }

    TabFamily GetNavigationType() const override { return TabFamily::PlayerProfile; }
    std::optional<Data::NavigationalSettings> NavigationalSettings() override { return Data::OnlyBackButton(); }
    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() override { return Data::NoCurrencyBar(); }

protected:
    void OnCreate() override;
    void OnDestroy() override;
    void OnIdle() override { leaderboard->SetInFront(true); }
    void OnTransitionOutStarted() override;

private:
    RankedViewDataLoader Looks() { return {Context().Application.Catalogs, AssetFactory()}; }
    Entries MakeSchedule();
    void SetupSeasonInfo();
    Data::RanksProgressionViewData MakeLadder();
    std::vector<Data::TooltipRewardViewData> LoadTierRewards(const std::string& rankGroupId);
    Data::RankDisplayCellViewData MakeRung(const Config::RankCatalogEntry& rank);
    void PresentSeasonRewardsTooltip();

    std::optional<Logic::PlayerProfileRanksStateModel> model;
    std::optional<RankedLeaderboardController> leaderboard;
};

}

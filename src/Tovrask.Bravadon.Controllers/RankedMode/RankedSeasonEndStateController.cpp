#include "Tovrask.Bravadon.Controllers/RankedMode/RankedSeasonEndStateController.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/RankedMode/SeasonsCatalog.h"
#include "Tovrask.Bravadon.Controllers/RankedMode/RankedViewDataLoader.h"
#include "Tovrask.Bravadon.Controllers/Rewards/RewardSequence.h"
#include "Tovrask.Bravadon.Logic/Texts/SharedTexts.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

RankedSeasonEndStateController::RankedSeasonEndStateController(
    Controllers::Context& context, std::string endingSeasonId)
    : StateController(context, "RankedSeasonEndState", ScreenType::Transparent),
      Model(context.Application, context.User, std::move(endingSeasonId))
{
}

void RankedSeasonEndStateController::OnCreate()
{
    StateController::OnCreate();
    rewards = Model.EndSeason(); // also gives the rewards to the player
    Listen(UiView().OnTapToContinueClicked(), &RankedSeasonEndStateController::PresentNextState);

    const Config::Catalogs& catalogs = Context().Application.Catalogs;
    const RankedViewDataLoader looks{catalogs, AssetFactory()};
    const std::string season = Logic::GetLocalizedSeasonName(catalogs.SeasonsCatalog->GetEntry(Model.EndingSeasonId));
    UiView().SetSeasonEndedText(Localizer::Instance().GetText("game_mode.season_end.season_ended", season));
    looks.ShowRank(UiView().LastRank(), Model.GetLastRank());
    looks.ShowRank(UiView().NextRank(), Model.GetNextRank());
}

void RankedSeasonEndStateController::PresentNextState()
{
    if (rewards.OpenedChests.empty())
        return PopState();
    ReplaceState(std::make_shared<SeasonRewardsStateController>(Context(), Model.GetLastRank(), rewards));
}

SeasonRewardsStateController::SeasonRewardsStateController(
    Controllers::Context& context, const Config::RankCatalogEntry& lastRank, Logic::SeasonRewards rewards)
    : StateController(context, "SeasonRewardsState", ScreenType::Opaque),
      lastRank(lastRank),
      rewards(std::move(rewards))
{
}

void SeasonRewardsStateController::OnCreate()
{
    StateController::OnCreate();
    Listen(UiView().OnTapToContinueClicked(), &SeasonRewardsStateController::PresentRewards);

    const RankedViewDataLoader looks{Context().Application.Catalogs, AssetFactory()};
    const int position = rewards.RewardPosition; // 10 for "Top 10"; 0 if the rewards are for the rank
    looks.ShowRank(UiView().Rank(), lastRank);
    UiView().Init(looks.LoadRewards(rewards.Chests), position > 0 ? Logic::GetTopPlayersText(position) : "");
}

void SeasonRewardsStateController::PresentRewards()
{
    RewardSequence::Start(Context(), Machine(), rewards.OpenedChests, {.source = Data::RewardSource::SeasonEnd},
        [&machine = Machine()] { machine.PopToRoot(); });
}

}

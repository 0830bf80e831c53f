#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentLeaderboardBaseController.h"

#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/Rewards/RewardScreens.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentScreens.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentLeaderboardBaseModel.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

Logic::TournamentLeaderboardBaseModel GetModel(Context& context)
{
    return {context.Application, context.User.CurrentPlayer()};
}

}

void TournamentLeaderboardBaseController::PresentNextState()
{
    if (std::exchange(hasLeft, true))
        return; // The next screen is already opening. A second tap must not skip a step of the tournament.

    using enum Logic::TournamentLeaderboardNextState;
    switch (GetModel(context).Continue())
    {
    case TournamentEnd:
        OnTournamentEnd.Raise();
        return screenMachine.PresentState(NewTournamentEndState(context));
    case ChestReward:
        return PresentChestState();
    case BattleReward:
        return screenMachine.PresentState(NewTournamentState(context, {.GiveBattleRewards = true}));
    case NextBattle:
        return screenMachine.PresentState(NewTournamentState(context, {.BlockTouchOnEnter = true}));
    }
}

// The callbacks of the chest's screen must not use this object, because the screen outlives it.
void TournamentLeaderboardBaseController::PresentChestState() const
{
    const auto presentBoard = [&context = context, &machine = screenMachine]
    { machine.PresentState(NewTournamentState(context)); };
    ChestStateArgs args{
        .Chest = &roundRewardChest,
        .RewardAnalyticsData = {.Source = Data::RewardSource::RoundReward},
        .OnRewardClaimed = [&context = context] { GetModel(context).CompleteChestRewardStep(); },
        .OnContinueButtonClicked = presentBoard,
        .OnBackButtonPressed = presentBoard,
    };
    screenMachine.PresentState(NewChestState(context, std::move(args)));
}

}

#include "Tovrask.Bravadon.Logic/Tournaments/TournamentLeaderboardBaseModel.h"

#include "Tovrask.Bravadon.Data/Battles/BattleRewardData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Rewards/BattleRewardList.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;
using NextState = TournamentLeaderboardNextState;

bool TournamentLeaderboardBaseModel::IsTournamentFinished() const
{
    const Ref<TournamentData> tournament = currentPlayer->CurrentTournament();
    if (!tournament || !tournament->CurrentOpponent || currentPlayer->IsEliminated())
        return true;

    const auto config = application.Tournament.ConfigurationProvider.GetConfig(*tournament);
    return config->IsSingleBattle() && tournament->NumberOfCurrentRound > 1; // The only battle is over.
}

NextState TournamentLeaderboardBaseModel::GetNextState() const
{
    if (IsTournamentFinished())
        return NextState::TournamentEnd;

    const auto config = application.Tournament.ConfigurationProvider.GetCurrentConfig();
    if (config->SkipBattleRewards(currentPlayer->WonLastBattle()))
        return NextState::NextBattle;

    const int playedRound = currentPlayer->CurrentTournament()->NumberOfCurrentRound - 1;
    return config->GetBattleRewardsList().GetRewardTypeForRound(playedRound) == BattleRewardType::Chest
               ? NextState::ChestReward
               : NextState::BattleReward;
}

NextState TournamentLeaderboardBaseModel::Continue()
{
    const NextState next = GetNextState();
    if (next == NextState::TournamentEnd) // A later screen changes the step.
        return next;

    TournamentStep step = TournamentStep::PreBattle;
    if (next == NextState::ChestReward)
        step = TournamentStep::ChestReward;
    else if (next == NextState::BattleReward)
        step = TournamentStep::BattleReward;
    application.Tournament.Handler.SetTournamentStep(
        step, *application.Tournament.ConfigurationProvider.GetCurrentConfig());
    return next;
}

void TournamentLeaderboardBaseModel::CompleteChestRewardStep()
{
    application.Tournament.Handler.SetTournamentStep(
        TournamentStep::PreBattle, *application.Tournament.ConfigurationProvider.GetCurrentConfig());
}

}

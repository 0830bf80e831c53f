#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentRounds.h"

#include "Tovrask.Bravadon.Config/Battles/BattleStateConfigs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Catalogs/ScreenStatesCatalog.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/Screens.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Logic/Battles/BattleRewardStateModel.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

using Data::TournamentStep;

namespace
{

// Nobody is asked: the first one is taken.
void TakeBattleReward(Context& context)
{
    const auto* screen = context.Application.Catalogs.ScreenStatesCatalog->GetEntry("BattleRewardState");
    Logic::BattleRewardStateModel rewards(context.Application, context.User.CurrentPlayer(),
        *As<const Config::BattleRewardStateConfig>(Need(screen).assets.at(0)));
    rewards.GenerateMissingOpponentArtifactRewards();
    rewards.ClaimReward(rewards.GetRewards().at(0)->RewardGuid, {});
}

State GetState(Context& context)
{
    const Data::TournamentData& tournament = *context.User.CurrentPlayer()->CurrentTournament();
    if (tournament.Step == TournamentStep::PostBattle && tournament.StageId.empty())
        return NewTournamentLeaderboardState(context, false);
    if (tournament.Step == TournamentStep::TournamentReward)
        return NewTournamentRewardState(context);
    if (tournament.Step == TournamentStep::BattleReward)
        TakeBattleReward(context);
    return NewTournamentState(context);
}

}

void ContinueTournament(Context& context, ScreenStack::ScreenMachine& screenMachine)
{
    screenMachine.PresentState(GetState(context));
}

}

#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentRounds.h"

#include "Tovrask.Bravadon.Config/Battles/BattleStateConfigs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Catalogs/ScreenStatesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentStateConfigs.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/Screens.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentFinisher.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Logic/Battles/BattleRewardStateModel.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupLoading.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentLeaderboardBaseModel.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRewardStateModel.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

using Data::PlayerUserData;
using Data::TournamentStep;

namespace
{

template<class T>
const T& ConfigOf(const Config::Catalogs& catalogs, std::string_view screen)
{
    return *As<const T>(Need(catalogs.ScreenStatesCatalog->GetEntry(screen)).assets.at(0));
}

void TakeBattleReward(Logic::ApplicationContext& application, const Ref<PlayerUserData>& player)
{
    Logic::BattleRewardStateModel rewards(
        application, player, ConfigOf<Config::BattleRewardStateConfig>(application.Catalogs, "BattleRewardState"));
    rewards.GenerateMissingOpponentArtifactRewards();
    rewards.ClaimReward(rewards.GetRewards().at(0)->RewardGuid, {});
}

void TakeTournamentReward(Logic::ApplicationContext& application, const Ref<PlayerUserData>& player)
{
    Logic::TournamentRewardStateModel reward(application, player,
        ConfigOf<Config::TournamentRewardStateConfig>(application.Catalogs, "TournamentRewardState"));
    reward.ClaimReward({application.Catalogs.CurrenciesCatalog->prestigePointsEntry});
    Logic::UnlockPendingLeagues(application, *player);
    reward.FinishTournament();
}

// Goes on to the next battle, or to the end.
TournamentStep PassRound(Logic::ApplicationContext& application, const Ref<PlayerUserData>& player)
{
    const Data::TournamentData& tournament = *player->CurrentTournament();
    if (tournament.Step == TournamentStep::PostBattle && tournament.StageId.empty())
        Logic::TournamentLeaderboardBaseModel(application, player).Continue();
    if (tournament.Step == TournamentStep::BattleReward)
        TakeBattleReward(application, player);
    if (tournament.Step == TournamentStep::TournamentReward)
        TakeTournamentReward(application, player);
    return tournament.Step;
}

}

void ContinueTournament(Context& context, ScreenStack::ScreenMachine& screenMachine)
{
    if (PassRound(context.Application, context.User.CurrentPlayer()) == TournamentStep::Finish)
        TournamentFinisher(screenMachine, context).FinishCurrentTournament();
    else
        screenMachine.PresentState(NewTournamentState(context));
}

}

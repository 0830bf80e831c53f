#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentStarter.h"

#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/Matchmaking/MatchmakingScreens.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentScreens.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Rewards/BattleRewardList.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

void TournamentStarter::StartTournament(
    Ref<Data::TournamentParametersData> parameters, List<Ref<Data::TournamentOpponentData>> opponents)
{
    if (opponents.empty())
        return screenMachine.PresentState(NewMatchmakingState(context, std::move(parameters)));

    // The tournament gets copies, because an event keeps its opponents unchanged for the next try.
    List<Ref<Data::TournamentOpponentData>> copies;
    for (const Ref<Data::TournamentOpponentData>& opponent : opponents)
        copies.Add(Clone(opponent));

    Logic::TournamentContext& tournaments = context.Application.Tournament;
    tournaments.Handler.CreateAndSetTournament(std::move(copies), std::move(parameters));
    const auto rules = tournaments.ConfigurationProvider.GetCurrentConfig();
    tournaments.Handler.StartTournament(*rules);

    const bool beginsWithReward = rules->GetBattleRewardsList().HasRewardForRound(0);
    if (beginsWithReward)
        tournaments.Handler.SetTournamentStep(Data::TournamentStep::BattleReward, *rules);
    screenMachine.PresentState(NewTournamentState(context, {.GiveBattleRewards = beginsWithReward}));
}

}

#include "Tovrask.Bravadon.Logic/Social/Mocks/LocalMockSocialTournamentHandler.h"

#include "Base/Random.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Networking;
using enum SocialTournamentState;

Ref<SocialUserData> LocalMockSocialTournamentHandler::GetOpponentData() const
{
    const auto opponent = New<SocialUserData>();
    opponent->SocialId = "NASPROTNIKOV_SOCIALNI_ID"; // a placeholder that belongs to no user
    return opponent;
}

void LocalMockSocialTournamentHandler::FinishChampionPoolSelection()
{
    state = WaitingForPlacementStart;
    AfterAWhile([this] { StartPlacement(); });
}

void LocalMockSocialTournamentHandler::FinishArmyPlacement(Ref<ArmySchema> army)
{
    placementEnd.End();
    state = WaitingForBattleStart;
    opponentFormation = std::move(army); // The simulated opponent fights with the army of the player.
    AfterAWhile([this] { Enter(Battle); });
}

// A draw counts for neither player.
void LocalMockSocialTournamentHandler::FinishBattle(Data::BattleResult battleResult)
{
    if (battleResult == Data::BattleResult::Won)
        ++wins;
    if (battleResult == Data::BattleResult::Lost)
        ++losses;
    const bool isDecided = std::max(wins, losses) >= WinsNeeded(*GetChallengeData()->TournamentParams);
    AfterAWhile(
        [isDecided, this]
        {
            if (isDecided)
                Enter(Ended);
            else
                StartPlacement();
        });
}

void LocalMockSocialTournamentHandler::Dispose()
{
    placementEnd.End();
    SocialTournamentHandler::Dispose();
}

Ref<FriendlyTournamentStandings> LocalMockSocialTournamentHandler::GetStandings() const
{
    const auto standings = New<FriendlyTournamentStandings>();
    standings->WinCount = 1337;
    standings->DefeatCount = 10;
    return standings;
}

void LocalMockSocialTournamentHandler::AfterAWhile(std::function<void()> step)
{
    answer = MainLoop::After(TimeSpan::FromMilliseconds(Random::Range(0, 3000)), std::move(step));
}

void LocalMockSocialTournamentHandler::StartPlacement()
{
    placementEnd =
        MainLoop::After(TimeSpan::FromSeconds(PlacementSeconds), [this] { OnEndFormationPlacement.Raise(); });
    Enter(Placement);
}

}

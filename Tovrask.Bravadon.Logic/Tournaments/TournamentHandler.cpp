#include "Tovrask.Bravadon.Logic/Tournaments/TournamentHandler.h"

#include "Base/Format.h"
#include "Base/Random.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Rewards/HubReward.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentConfigs.h"

namespace Tovrask::Bravadon::Logic
{
using namespace Data;

namespace
{
// A random UUID.
std::string NewTournamentId()
{
    const auto digits = [](int32_t from) { return Random::Range(from, from + 0x1000); };
    const auto any = [] { return Random::Range(0, 0x10000); };
    return Format("{0:x4}{1:x4}-{2:x4}-{3:x4}-{4:x4}-{5:x4}{6:x4}{7:x4}", any(), any(), any(), digits(0x4000),
        digits(0x8000), any(), any(), any());
}
}

void TournamentHandler::CreateAndSetTournament(
    List<Ref<TournamentOpponentData>> opponents, Ref<TournamentParametersData> parameters)
{
    PlayerUserData& player = *user.CurrentPlayer();
    if (const Ref<TournamentData> current = player.CurrentTournament())
        current->State = TournamentState::Paused;

    const auto tournament = New<TournamentData>(NewTournamentId(), std::move(parameters));
    tournament->Opponents = std::move(opponents);
    player.Tournaments.Add(tournament);
}

void TournamentHandler::FinishTournament(const Ref<TournamentData>& tournament)
{
    PlayerUserData& player = *user.CurrentPlayer();
    const bool wasCurrent = player.CurrentTournament() == tournament;
    tournament->LastBattleDamageDetails = nullptr;
    player.Tournaments.Remove(tournament);
    if (!wasCurrent)
        return;

    if (configurationProvider.GetConfig(*tournament)->ClearArtifacts())
        player.Army->Artifacts.Clear();
    std::erase_if(player.HubRewardQueue,
        [](const auto& reward) { return dynamic_cast<const HubArtifactReward*>(reward.get()) != nullptr; });
}
}

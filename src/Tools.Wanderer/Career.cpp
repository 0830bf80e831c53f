#include "Tools.Wanderer/Career.h"

#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/Events/EventsData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"

namespace Wandering
{

using Tovrask::Bravadon::Data::TournamentStep;

namespace
{

constexpr double GainOfTournament = 30;
constexpr double GainOfStage = 10;
constexpr double GainOfChampion = 6;
constexpr double GainOfWealth = 1;

// At most this many gains count between two steps of a tournament. Without these limits, the wanderer could gain for
// ever: by shopping, or by lifting champions off the board and putting them back.
constexpr int MostWealthyGains = 20;
constexpr int MostSmallGains = 100;

int StageOf(const Tovrask::Bravadon::Data::TournamentData& tournament)
{
    constexpr int StepsOfBattle = static_cast<int>(Tovrask::Bravadon::Data::TournamentStep::Finish) + 1;
    return tournament.NumberOfCurrentBattle * StepsOfBattle + static_cast<int>(tournament.Step);
}

// NumberOfTournamentsPlayed also counts the tournaments in `Tournaments`, which have begun but not ended.
int CountFinishedTournaments(const Tovrask::Bravadon::Data::PlayerUserData& player)
{
    return player.NumberOfTournamentsPlayed() - static_cast<int>(player.Tournaments.size());
}

}

double Career::Follow(const Tovrask::Bravadon::Data::PlayerUserData& player)
{
    const Career before = *this;
    tournaments = CountFinishedTournaments(player);
    stage = player.IsInTournament() ? StageOf(*player.CurrentTournament()) : -1;
    kind = player.IsInTournament() ? player.CurrentTournament()->Parameters->TournamentTypeId : "";
    isOwed = player.IsInTournament() && player.CurrentTournament()->Step >= TournamentStep::PostBattle;
    isInEvent = player.Events && !player.Events->EventInProgress.empty();
    armySize = player.Army ? static_cast<int>(player.Army->Champions.size()) : 0;
    wealth = 0;
    for (const auto& [id, currency] : player.Currencies)
        wealth += currency->CumulativeCredit;
    for (const auto& [id, champion] : player.UnlockedChampionLevels)
        wealth += champion->Level;

    const bool hasGrown = stage >= 0 && before.stage >= 0 && armySize > before.armySize;
    const bool isRicher = wealth > before.wealth;
    smallGains = stage != before.stage ? 0 : smallGains + (hasGrown || isRicher);
    // The start of a tournament brings no gain if none was finished since the last start. Otherwise, the wanderer would
    // gain by giving up one tournament after the other.
    const bool beginsAnew = stage >= 0 && before.stage < 0 && std::exchange(begunAfter, tournaments) == tournaments;
    return GainOfTournament * (tournaments > before.tournaments) +
           GainOfStage * (stage >= 0 && stage != before.stage && !beginsAnew) +
           GainOfChampion * (hasGrown && smallGains <= MostSmallGains) +
           GainOfWealth * (isRicher && smallGains <= MostWealthyGains);
}

Achievements AchievementsOf(const Tovrask::Bravadon::Data::PlayerUserData& player)
{
    Achievements all{{FinishedTournaments, CountFinishedTournaments(player)}};
    for (const auto& [id, currency] : player.Currencies)
    {
        all["the earned amount of " + id] = currency->CumulativeCredit;
        all["the spent amount of " + id] = currency->CumulativeDebit;
    }
    for (const auto* levels : {&player.UnlockedChampionLevels, &player.UnlockedHeroLevels})
    {
        for (const auto& [id, character] : *levels)
            all["the level of " + id] = character->Level;
    }
    for (const auto& [id, count] : player.NumberOfChestsOpened)
        all["the number of opened " + id] = count;
    return all;
}

}

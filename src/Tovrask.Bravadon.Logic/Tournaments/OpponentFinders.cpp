#include "Tovrask.Bravadon.Logic/Tournaments/OpponentFinders.h"

#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRules.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

namespace
{

struct ViableOpponent
{
    Ref<TournamentOpponentData> Opponent;
    int NumberOfEncounters = 0;
    float EncountersWinRate = 0; // the player's win rate against this opponent, from 0 to 1
};

ViableOpponent CountEncounters(const Ref<TournamentOpponentData>& opponent, const TournamentData& tournament)
{
    int wins = 0;
    ViableOpponent summary{.Opponent = opponent};
    for (const Ref<BattleStatisticsData>& battle : tournament.Battles)
    {
        if (battle->OpponentId != opponent->Id)
            continue;
        summary.NumberOfEncounters++;
        wins += battle->Result == BattleResult::Won;
    }
    if (summary.NumberOfEncounters > 0)
        summary.EncountersWinRate = static_cast<float>(wins) / static_cast<float>(summary.NumberOfEncounters);
    return summary;
}

float GetWinPercentage(const TournamentData& tournament)
{
    if (tournament.Battles.empty())
        return 0;
    const auto wins = static_cast<float>(GetBattleResults(tournament).NumberOfWins);
    return wins / static_cast<float>(tournament.Battles.size()) * 100;
}

}

Ref<TournamentOpponentData> ClassicOpponentFinder::FindOpponent() const
{
    const int round = tournament->NumberOfCurrentRound; // 0 before the first round, when all opponents are alive
    const auto candidates = round == 0 ? tournament->Opponents : GetAliveOpponentsForRound(*tournament, round + 1);
    if (candidates.size() <= 1)
        return candidates.empty() ? nullptr : candidates.front();

    // The previous opponent is chosen again only if no other opponent is left.
    std::vector<ViableOpponent> viable;
    for (const Ref<TournamentOpponentData>& candidate : candidates)
        if (!tournament->PreviousOpponent || candidate->Id != tournament->PreviousOpponent->Id)
            viable.push_back(CountEncounters(candidate, *tournament));
    if (viable.empty())
        return candidates.front();

    // Prefers the opponents that the player has met least often. Of these, the easiest or the hardest is chosen, first
    // by the player's win rate and then by power.
    const bool needsEasyOpponent = GetWinPercentage(*tournament) < battleTargetWinRate;
    const auto sortKey = [&](const ViableOpponent& opponent)
    {
        const float winRate = opponent.EncountersWinRate;
        const int64_t power = opponent.Opponent->PowerLevel;
        return needsEasyOpponent ? std::tuple(opponent.NumberOfEncounters, -winRate, power)
                                 : std::tuple(opponent.NumberOfEncounters, winRate, -power);
    };
    return std::ranges::min_element(viable, {}, sortKey)->Opponent;
}

Ref<TournamentOpponentData> GauntletOpponentFinder::FindOpponent() const
{
    if (WasLastBattleLost(*tournament))
        return tournament->PreviousOpponent; // The battle is fought again.

    const int nextRound = tournament->NumberOfCurrentRound + 1;
    for (const Ref<TournamentOpponentData>& opponent : tournament->Opponents)
    {
        const Ref<BattleData>& battle = opponent->Battles[0]; // Each opponent has one battle, in its own round.
        if (battle->NumberOfCurrentRound == nextRound && battle->Army->Hero->HealthRatio > 0)
            return opponent;
    }
    return nullptr;
}

bool WasLastBattleLost(const TournamentData& tournament)
{
    return !tournament.Battles.empty() && tournament.Battles.back()->Result != BattleResult::Won;
}

}

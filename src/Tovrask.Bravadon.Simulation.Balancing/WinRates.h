#pragma once

#include <map>
#include <string>
#include <vector>

namespace Tovrask::Bravadon::Simulation
{

struct AllSpecifications;
class ReplayPlayer;

// Statistics of mixed battles, which show how well the game is balanced.
class WinRates
{
public:
    static constexpr int LongestBattleInSeconds = 120;

    // The results of a champion, hero, artifact, synergy or side. Battles in which both armies had it are not counted.
    struct Rate
    {
        int Battles = 0;
        int Wins = 0;
        int Casts = 0; // how often a champion used its ability
        // the champion's damage divided by the average damage in its army, summed over all battles
        double RelativeDamage = 0;

        double WinPercentage() const { return Battles ? 100.0 * Wins / Battles : 50; }
    };

    // Plays `count` mixed battles, starting with the number `first`. The specifications are only read, so threads may
    // share them.
    void PlayMixedBattles(const AllSpecifications& specifications, int first, int count);
    void Add(const WinRates& other);

    // The keys are the kind ("champion", "hero", "artifact", "synergy" or "side") and the id.
    const std::map<std::pair<std::string, std::string>, Rate>& Rates() const { return rates; }
    // Battles that failed, took too long or looked odd, with the reason.
    const std::vector<std::string>& Problems() const { return problems; }
    double PercentageOfBattlesWithin(int fromSeconds, int toSeconds) const;
    std::string ToText() const;

private:
    void AddBattle(ReplayPlayer& player);
    std::string RatesToText() const;
    std::string DurationsToText() const;

    std::map<std::pair<std::string, std::string>, Rate> rates;
    std::vector<int> seconds; // the length of each battle that ended
    std::vector<std::string> problems;
};

}

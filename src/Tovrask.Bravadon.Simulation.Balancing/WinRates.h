#pragma once

#include <map>
#include <string>
#include <vector>

namespace Tovrask::Bravadon::Simulation
{

struct AllSpecifications;
class ReplayPlayer;

// What mixed battles tell about the balance.
class WinRates
{
public:
    static constexpr int LongestBattleInSeconds = 120;

    // Of the battles in which only one of the two armies had it.
    struct Rate
    {
        int Battles = 0;
        int Wins = 0;
        int Casts = 0;          // Of a champion's ability.
        double DamageShare = 0; // Sum of its damage, each time compared with the average of its army.

        double WinPercentage() const { return Battles ? 100.0 * Wins / Battles : 50; }
    };

    // Plays the mixed battles with these numbers. The specifications are only read, so threads may share them.
    void PlayMixedBattles(const AllSpecifications& specifications, int first, int count);
    void Add(const WinRates& other);

    // By kind ("champion", "hero", "artifact", "synergy" or "side") and id.
    const std::map<std::pair<std::string, std::string>, Rate>& Rates() const { return rates; }
    // Battles that broke off, took too long or looked odd, with the reason.
    const std::vector<std::string>& Problems() const { return problems; }
    double PercentageOfBattlesWithin(int fromSeconds, int toSeconds) const;
    std::string ToText() const;

private:
    void AddBattle(ReplayPlayer& player);

    std::map<std::pair<std::string, std::string>, Rate> rates;
    std::vector<int> seconds; // Of each battle that ended.
    std::vector<std::string> problems;
};

}

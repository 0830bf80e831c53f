#include "Tovrask.Bravadon.Simulation.Balancing/WinRates.h"

#include "Base/Format.h"
#include "Tovrask.Bravadon.Simulation.Balancing/BattleWatch.h"
#include "Tovrask.Bravadon.Simulation.Balancing/MixedBattles.h"
#include "Tovrask.Bravadon.Simulation.Balancing/ReplayPlayer.h"
#include "Tovrask.Bravadon.Simulation/WorldQueries.h"

namespace Tovrask::Bravadon::Simulation
{

namespace
{

using Belongings = std::map<std::pair<std::string, std::string>, WinRates::Rate>;

void AddChampions(Belongings& belongings, const TeamComponent& team, World& world)
{
    std::vector<const ChampionComponent*> champions;
    double damageOfArmy = 0;
    for (const ChampionComponent& champion : GetAllChampions(world))
    {
        // Players do not choose minions. If a champion was replaced, only its replacement is counted.
        if (champion.BaseTeam != &team || champion.IsMinion() || champion.Replaced)
            continue;

        champions.push_back(&champion);
        damageOfArmy += static_cast<double>(champion.Statistics->TotalDamageDealt);
    }

    // The average is a divisor, so it must not be 0 if the army has done no damage.
    const double average = std::max(damageOfArmy / static_cast<double>(champions.size()), 1.0);
    for (const ChampionComponent* champion : champions)
        belongings[{"champion", champion->Id}] = {.Casts = champion->AbilityActivationCount,
            .RelativeDamage = static_cast<double>(champion->Statistics->TotalDamageDealt) / average};
}

// Lists everything that may have helped this army to win.
Belongings BelongingsOf(const ReplayStorage::Army& army, const TeamComponent& team, World& world)
{
    Belongings belongings;
    AddChampions(belongings, team, world);
    belongings.try_emplace({"side", team.TileSide == TileSide::Bottom ? "bottom" : "top"});
    belongings.try_emplace({"hero", army.Hero->HeroId});
    for (const auto& artifact : army.Artifacts)
        belongings.try_emplace({"artifact", artifact->ArtifactId});
    for (const SynergyComponent& synergy : world.GetFilter<SynergyComponent>())
        if (synergy.Team == &team)
            belongings.try_emplace({"synergy", synergy.Id});
    return belongings;
}

// Adds a battle to the rates of everything that only one of the armies had. The rest cannot explain the result.
void AddToRates(Belongings& rates, const Belongings& own, const Belongings& ofOpponent, bool hasWon)
{
    for (const auto& [name, belonging] : own)
    {
        if (ofOpponent.contains(name))
            continue;

        WinRates::Rate& rate = rates[name];
        ++rate.Battles;
        if (hasWon)
            ++rate.Wins;
        rate.Casts += belonging.Casts;
        rate.RelativeDamage += belonging.RelativeDamage;
    }
}

struct Row
{
    std::string Kind;
    std::string Id;
    WinRates::Rate Rate;

    bool IsChampion() const { return Kind == "champion"; }
};

std::string HeadOfTable(const Row& firstRow)
{
    const char* championColumns = firstRow.IsChampion() ? "    casts   damage" : "";
    return Format("\n{0,-22}wins %  battles{1}\n", firstRow.Kind, championColumns);
}

std::string ToLine(const Row& row)
{
    const WinRates::Rate& rate = row.Rate;
    std::string line = Format("{0,-20}{1,8:0.0}{2,9}", row.Id, rate.WinPercentage(), rate.Battles);
    if (row.IsChampion())
        line += Format("{0,9:0.0}{1,9:0.0}", 1.0 * rate.Casts / rate.Battles, rate.RelativeDamage / rate.Battles);
    return line + "\n";
}

}

void WinRates::PlayMixedBattles(const AllSpecifications& specifications, int first, int count)
{
    for (int number = first; number < first + count; ++number)
    {
        const std::string name = "Battle " + std::to_string(number);
        try
        {
            ReplayPlayer player(MakeMixedBattle(specifications, number), specifications);
            const BattleWatch watch(player);
            player.PlayBattleSimulation(LongestBattleInSeconds);
            AddBattle(player);
            const std::string faults = watch.Faults();
            if (!faults.empty())
                problems.push_back(name + " looks odd: " + faults);
        }
        catch (const std::exception& error) // The next battles are still played.
        {
            problems.push_back(name + ": " + Describe(error));
        }
    }
}

void WinRates::AddBattle(ReplayPlayer& player)
{
    SimulationSystemData& data = player.BattleSimulation.SimulationSystemData;
    seconds.push_back(data.GameModeStatus->BattleDuration.AsInt());

    const Belongings ofTeamA = BelongingsOf(*player.Replay->TeamA, *player.TeamA, data.EcsWorld);
    const Belongings ofTeamB = BelongingsOf(*player.Replay->TeamB, *player.TeamB, data.EcsWorld);
    const TeamComponent* winner = data.GameModeStatus->WinningTeam;
    AddToRates(rates, ofTeamA, ofTeamB, /*hasWon=*/winner == player.TeamA);
    AddToRates(rates, ofTeamB, ofTeamA, /*hasWon=*/winner == player.TeamB);
}

void WinRates::Add(const WinRates& other)
{
    for (const auto& [name, rate] : other.rates)
    {
        Rate& sum = rates[name];
        sum.Battles += rate.Battles;
        sum.Wins += rate.Wins;
        sum.Casts += rate.Casts;
        sum.RelativeDamage += rate.RelativeDamage;
    }
    seconds.insert(seconds.end(), other.seconds.begin(), other.seconds.end());
    problems.insert(problems.end(), other.problems.begin(), other.problems.end());
}

double WinRates::PercentageOfBattlesWithin(int fromSeconds, int toSeconds) const
{
    const auto count =
        std::ranges::count_if(seconds, [&](int length) { return length >= fromSeconds && length < toSeconds; });
    return seconds.empty() ? 0 : 100.0 * static_cast<double>(count) / static_cast<double>(seconds.size());
}

std::string WinRates::ToText() const
{
    std::string text = RatesToText() + DurationsToText();
    for (const std::string& problem : problems)
        text += problem + "\n";
    return text;
}

// Returns a table for each kind. The best champion, hero and so on comes first.
std::string WinRates::RatesToText() const
{
    std::vector<Row> rows;
    for (const auto& [name, rate] : rates)
        rows.push_back({.Kind = name.first, .Id = name.second, .Rate = rate});
    std::ranges::stable_sort(rows, {}, [](const Row& row) { return std::pair(row.Kind, -row.Rate.WinPercentage()); });

    std::string text;
    std::string kind;
    for (const Row& row : rows)
    {
        if (row.Kind != kind)
            text += HeadOfTable(row);
        kind = row.Kind;
        text += ToLine(row);
    }
    return text;
}

std::string WinRates::DurationsToText() const
{
    std::string text = "\nseconds             battles %\n";
    constexpr std::pair<int, int> periods[] = {{0, 15}, {15, 30}, {30, 45}, {45, 60}, {60, LongestBattleInSeconds + 1}};
    for (const auto& [from, to] : periods)
        text += Format("{0,-20}{1,8:0.0}\n", Format("{0} to {1}", from, to), PercentageOfBattlesWithin(from, to));
    return text;
}

}

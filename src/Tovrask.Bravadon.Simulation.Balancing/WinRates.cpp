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

// Lists everything that may have helped this army to win.
Belongings BelongingsOf(const ReplayStorage::Army& army, const TeamComponent& team, World& world)
{
    Belongings belongings;
    double damageOfArmy = 0;
    for (const ChampionComponent& champion : GetAllChampions(world))
    {
        if (champion.BaseTeam != &team || champion.IsMinion() || champion.Replaced)
            continue;

        const double damage = static_cast<double>(champion.Statistics->TotalDamageDealt);
        damageOfArmy += damage;
        belongings[{"champion", champion.Id}] = {.Casts = champion.AbilityActivationCount, .DamageShare = damage};
    }
    const double average = std::max(damageOfArmy / static_cast<double>(belongings.size()), 1.0);
    for (auto& [name, champion] : belongings)
        champion.DamageShare /= average;

    belongings.try_emplace({"side", team.TileSide == TileSide::Bottom ? "bottom" : "top"});
    belongings.try_emplace({"hero", army.Hero->HeroId});
    for (const auto& artifact : army.Artifacts)
        belongings.try_emplace({"artifact", artifact->ArtifactId});
    for (const SynergyComponent& synergy : world.GetFilter<SynergyComponent>())
        if (synergy.Team == &team)
            belongings.try_emplace({"synergy", synergy.Id});
    return belongings;
}

}

void WinRates::PlayMixedBattles(const AllSpecifications& specifications, int first, int count)
{
    for (int number = first; number < first + count; ++number)
        try
        {
            ReplayPlayer player(MakeMixedBattle(specifications, number), specifications);
            const BattleWatch watch(player);
            player.PlayBattleSimulation(LongestBattleInSeconds);
            AddBattle(player);
            if (const std::string faults = watch.Faults(); !faults.empty())
                problems.push_back("Battle " + std::to_string(number) + " looks odd: " + faults);
        }
        catch (const std::exception& error)
        {
            problems.push_back("Battle " + std::to_string(number) + ": " + Describe(error));
        }
}

void WinRates::AddBattle(ReplayPlayer& player)
{
    SimulationSystemData& data = player.BattleSimulation.SimulationSystemData;
    seconds.push_back(data.GameModeStatus->BattleDuration.AsInt());

    const Belongings a = BelongingsOf(*player.Replay->TeamA, *player.TeamA, data.EcsWorld);
    const Belongings b = BelongingsOf(*player.Replay->TeamB, *player.TeamB, data.EcsWorld);
    const auto add = [&](const Belongings& own, const Belongings& others, const TeamComponent* team)
    {
        for (const auto& [name, belonging] : own)
        {
            if (others.contains(name))
                continue; // What both armies have cannot explain the result.

            Rate& rate = rates[name];
            ++rate.Battles;
            rate.Wins += data.GameModeStatus->WinningTeam == team;
            rate.Casts += belonging.Casts;
            rate.DamageShare += belonging.DamageShare;
        }
    };
    add(a, b, player.TeamA);
    add(b, a, player.TeamB);
}

void WinRates::Add(const WinRates& other)
{
    for (const auto& [name, rate] : other.rates)
    {
        Rate& sum = rates[name];
        sum.Battles += rate.Battles;
        sum.Wins += rate.Wins;
        sum.Casts += rate.Casts;
        sum.DamageShare += rate.DamageShare;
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
    std::vector<std::pair<std::pair<std::string, std::string>, Rate>> sorted(rates.begin(), rates.end());
    std::ranges::stable_sort(
        sorted, {}, [](const auto& rate) { return std::pair(rate.first.first, -rate.second.WinPercentage()); });

    std::string text;
    std::string kind;
    for (const auto& [name, rate] : sorted)
    {
        if (kind != name.first)
        {
            kind = name.first;
            text += Format("\n{0,-22}wins %  battles{1}\n", kind, kind == "champion" ? "    casts   damage" : "");
        }
        text += Format("{0,-20}{1,8:0.0}{2,9}", name.second, rate.WinPercentage(), rate.Battles);
        if (kind == "champion")
            text += Format("{0,9:0.0}{1,9:0.0}", 1.0 * rate.Casts / rate.Battles, rate.DamageShare / rate.Battles);
        text += "\n";
    }

    text += "\nseconds             battles %\n";
    for (const auto& [from, to] : {std::pair(0, 15), {15, 30}, {30, 45}, {45, 60}, {60, LongestBattleInSeconds + 1}})
        text += Format("{0,-20}{1,8:0.0}\n", Format("{0} to {1}", from, to), PercentageOfBattlesWithin(from, to));
    for (const std::string& problem : problems)
        text += problem + "\n";
    return text;
}

}

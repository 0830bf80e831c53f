#include "Tovrask.Bravadon.Logic/Armies/ArmyBalancer.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Config/PowerLevel/PowerLevelConfigs.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentBalancingConfiguration.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Logic/Armies/BottomTiles.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterUpgradePriceList.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/PowerLevel/RarityPowerLevelCalculator.h"
#include "Tovrask.Bravadon.Logic/RandomPicks.h"

#include <cmath>

namespace Tovrask::Bravadon::Logic
{

using namespace Data;
using Config::RaritiesCatalog;

namespace
{

constexpr int MostPasses = 50;

// Common champions may get higher levels, because players upgrade them most.
int GetRandomLevel(int lowest, const Config::ChampionCatalogEntry& champion)
{
    int possibleLevels = 1;
    const std::string& rarity = Need(champion.rarity).id;
    if (rarity == RaritiesCatalog::CommonRarity)
        possibleLevels = 3;
    else if (rarity == RaritiesCatalog::RareRarity)
        possibleLevels = 2;
    return lowest + Random::Range(0, possibleLevels);
}

// Returns 1 for an army without champions.
int GetLowestChampionLevel(const ArmyData& army)
{
    if (army.Champions.empty())
        return 1;

    int lowest = army.Champions.front()->Level;
    for (const auto& champion : army.Champions)
        lowest = std::min(lowest, champion->Level);
    return lowest;
}

}

void ArmyBalancer::BalanceOpponent(const BalanceArmyParameters& parameters, TournamentOpponentData& opponent,
    const Config::LeagueCatalogEntry& league) const
{
    std::map<std::string, int> levels; // A champion keeps the level of the first battle in which it fights.
    for (const auto& battle : opponent.Battles)
    {
        BalanceArmySize(parameters, *battle->Army);
        BalanceArmyDifficulty(parameters, *battle->Army, league);
        for (const auto& champion : battle->Army->Champions)
        {
            levels.try_emplace(champion->Id, champion->Level); // does not change an existing level
            champion->Level = levels.at(champion->Id);
        }
    }
    const RarityPowerLevelCalculator calculator(Need(parameters.BalancingConfiguration.powerLevelConfig), catalogs);
    opponent.PowerLevel = static_cast<int64_t>(RoundEven(calculator.Calculate(*opponent.Battles.front()->Army)));
}

void ArmyBalancer::BalanceArmySize(const BalanceArmyParameters& parameters, ArmyData& army) const
{
    const size_t size = army.Champions.size();
    const auto targetSize = static_cast<size_t>(std::max(0, parameters.TargetArmySize));
    if (size < targetSize)
        return AddMissingChampions(parameters, targetSize - size, army);

    FixedPoint::Random random = NewRandom();
    const std::vector champions(army.Champions.begin(), army.Champions.end());
    for (const auto& champion : TakeRandomElements(champions, size - targetSize, random))
        army.RemoveChampion(champion);
}

void ArmyBalancer::AddMissingChampions(const BalanceArmyParameters& parameters, size_t count, ArmyData& army) const
{
    auto candidates = Need(catalogs.ChampionsCatalog).GetAllByUnlockLeagueIds(parameters.AvailableLeagues);
    std::erase_if(candidates, [&](const auto* champion) { return army.ContainsChampion(champion->id); });

    // New champions get about the level of the army's weakest champion.
    const int lowestLevel = std::min(GetLowestChampionLevel(army), parameters.MaxChampionLevel);
    FixedPoint::Random random = NewRandom();
    BottomTiles tiles(parameters.Board, army);
    for (const auto* candidate : TakeRandomElements(candidates, std::min(count, candidates.size()), random))
    {
        const Ref<ChampionPositionData> position = tiles.Occupy(*candidate);
        if (!position)
            return; // The board is full.

        const int level = std::max(1, std::min(GetRandomLevel(lowestLevel, *candidate), parameters.MaxChampionLevel));
        army.AddChampion(New<PlacedChampionData>(candidate->id, level, position));
    }
}

void ArmyBalancer::BalanceArmyDifficulty(
    const BalanceArmyParameters& parameters, ArmyData& army, const Config::LeagueCatalogEntry& league) const
{
    const Config::TournamentBalancingConfiguration& balancing = parameters.BalancingConfiguration;
    const BackendConfigs::Vector2& offset = balancing.heroLevelDifficultyOffset;
    const float heroOffset = std::lerp(offset.x, offset.y, std::clamp(parameters.Difficulty, 0.f, 1.f));
    const auto heroPrices = CharacterUpgradePriceList::OfHeroes(configurations);
    army.Hero->Level = std::clamp(army.Hero->Level + ToInt32(RoundEven(heroOffset)), 1, heroPrices.GetMaxLevel());

    const RarityPowerLevelCalculator calculator(Need(balancing.powerLevelConfig), catalogs);
    const float target = parameters.ProgressionPowerLevel * (1 + parameters.Difficulty);
    const float tolerance = target * balancing.GetLeaguePersonalization(league).powerLevelDiffPercentageTolerance / 100;
    const auto missing = [&] { return target - calculator.Calculate(army); };

    const auto championPrices = CharacterUpgradePriceList::OfChampions(configurations);
    for (int pass = 0; pass < MostPasses; ++pass)
        for (const auto& champion : army.Champions)
        {
            const float difference = missing();
            if (std::abs(difference) <= tolerance)
                return;
            champion->Level = std::clamp(champion->Level + (difference < 0 ? -1 : 1), 1, championPrices.GetMaxLevel());
        }
}

}

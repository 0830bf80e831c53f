#include "Tovrask.Bravadon.Logic/PowerLevel/RarityPowerLevelCalculator.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/PowerLevel/PowerLevelConfigs.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueRules.h"

#include <tuple>

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

namespace
{

std::vector<int> GetObtainedLevels(const Map<std::string, Ref<CharacterLevelData>>& characters)
{
    std::vector<int> levels;
    for (const auto [id, data] : characters)
        if (data->Level > 0)
            levels.push_back(data->Level);
    return levels;
}

}

float RarityPowerLevelCalculator::Calculate(const ArmyData& army) const
{
    return Calculate(Need(army.Hero).Level, army.Champions);
}

float RarityPowerLevelCalculator::Calculate(int heroLevel, const List<Ref<PlacedChampionData>>& champions) const
{
    float power = config.heroWeight * static_cast<float>(heroLevel);
    for (const auto& champion : champions)
        power += config.championsWeight * static_cast<float>(champion->Level) * GetRarityWeight(champion->Id);
    return power;
}

float RarityPowerLevelCalculator::Calculate(
    const PlayerUserData& player, const LeagueIntermediateMilestonesList& milestones) const
{
    const size_t armySize = GetUnlockedArmySize(player, catalogs, milestones);
    List<Ref<PlacedChampionData>> champions;
    for (const auto [id, data] : player.UnlockedChampionLevels)
        if (data->Level >= 1)
            champions.Add(New<PlacedChampionData>(id, data->Level));
    const auto strength = [this](const auto& champion)
    { return std::tuple(champion->Level, GetRarityWeight(champion->Id)); };
    const auto calculateFirst = [&](int heroLevel, const auto& order)
    {
        std::ranges::stable_sort(champions, order, strength);
        return Calculate(heroLevel, {champions.begin(), champions.begin() + std::min(armySize, champions.size())});
    };

    const std::vector<int> heroLevels = GetObtainedLevels(player.UnlockedHeroLevels);
    if (heroLevels.empty())
        throw InvalidOperationException("The player has no hero.");
    const auto [lowest, highest] = std::ranges::minmax(heroLevels);
    return (calculateFirst(highest, std::greater()) + calculateFirst(lowest, std::less()) + Calculate(*player.Army)) /
           3;
}

float RarityPowerLevelCalculator::GetRarityWeight(std::string_view championId) const
{
    return config.GetRarityWeight(Need(Need(catalogs.ChampionsCatalog).GetEntry(championId)));
}

}

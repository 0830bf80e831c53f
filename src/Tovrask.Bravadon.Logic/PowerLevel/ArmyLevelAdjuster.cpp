#include "Tovrask.Bravadon.Logic/PowerLevel/ArmyLevelAdjuster.h"

#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Logic/Mappers/ChampionMapper.h"

#include <numeric>
#include <ranges>

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

namespace
{

constexpr int MaxHeroLevel = 15;

std::vector<int> GetLevels(const ArmyLevelAdjuster::Levels& characters)
{
    std::vector<int> levels;
    for (const auto [id, data] : characters)
        levels.push_back(data->Level);
    return levels;
}

// Returns how many levels the multiplier adds to the first `count` champions, or takes from them.
int GetAddedLevels(const std::vector<int>& levelsInOrderOfUnlock, ptrdiff_t count, float multiplier)
{
    const int sum = std::accumulate(levelsInOrderOfUnlock.begin(), levelsInOrderOfUnlock.begin() + count, 0);
    return ToInt32(static_cast<float>(sum) * multiplier) - sum;
}

// Adds `difference` to the sum of the levels. The lowest levels rise, or the highest levels fall. If several levels are
// equal, the last one changes.
void ChangeSum(std::vector<int>& levels, int difference)
{
    if (levels.empty())
        return;

    for (; difference > 0; --difference)
        ++*std::ranges::min_element(levels | std::views::reverse);
    for (; difference < 0; ++difference)
        --*std::ranges::max_element(levels | std::views::reverse);
}

}

void ArmyLevelAdjuster::AdjustArmyLevel(ArmyData& army, const Levels& championLevelsToMatch,
    const Levels& heroLevelsToMatch, float totalChampionLevelMultiplier)
{
    const auto count = static_cast<ptrdiff_t>(army.Champions.size());
    std::vector<int> levels = GetLevels(championLevelsToMatch);
    if (std::ssize(levels) < count)
        throw ArgumentOutOfRangeException("championLevelsToMatch",
            "There should be at least as many champion levels to match as there are champion in army to adjust.");

    // The multiplier is applied to the champions that the player unlocked first, so it is used before the sort.
    const int addedLevels = GetAddedLevels(levels, count, totalChampionLevelMultiplier);
    std::ranges::sort(levels, std::greater());
    levels.resize(count); // The army gets the levels of the player's best champions.
    ChangeSum(levels, addedLevels);
    for (ptrdiff_t index = 0; index < count; ++index)
        army.Champions[index]->Level = GetClampedLevel(levels[index]);

    const std::vector<int> heroLevels = GetLevels(heroLevelsToMatch);
    if (!heroLevels.empty())
        army.Hero->Level = std::clamp(std::ranges::max(heroLevels), 1, MaxHeroLevel);
}

}

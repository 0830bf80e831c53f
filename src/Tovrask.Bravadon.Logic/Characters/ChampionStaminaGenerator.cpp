#include "Tovrask.Bravadon.Logic/Characters/ChampionStaminaGenerator.h"

#include "Tovrask.Bravadon.BackendConfigs/Characters/ChampionsStaminaConfig.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"

namespace Tovrask::Bravadon::Logic
{

namespace
{

// D'Hondt method: the next battle goes to the champion with the highest weight per battle so far. If several are equal,
// the first one gets it. Returns -1 if all champions have reached the maximum.
int FindNextChampion(const std::vector<int>& weights, const std::vector<int>& battles, int maximum)
{
    int best = -1;
    for (int index = 0; index < std::ssize(battles); ++index)
    {
        if (battles[index] >= maximum)
            continue;
        // The products compare the two quotients weight / battles without rounding.
        if (best < 0 || int64_t{weights[index]} * battles[best] > int64_t{weights[best]} * battles[index])
            best = index;
    }
    return best;
}

// Returns the number of battles for each champion. No champion gets more than the maximum, so the sum can be less than
// `total`.
std::vector<int> DistributeBattles(int total, const std::vector<int>& weights, int maximum)
{
    std::vector<int> battles(weights.size(), 1); // Each champion gets at least one battle.
    for (int left = total - static_cast<int>(battles.size()); left > 0; --left)
    {
        const int next = FindNextChampion(weights, battles, maximum);
        if (next < 0)
            break;
        ++battles[next];
    }
    return battles;
}

}

std::vector<Ref<Data::CharacterStaminaData>> GetChampionsStamina(const BackendConfigs::ChampionsStaminaConfig& config,
    const std::vector<const Config::ChampionCatalogEntry*>& champions, int maxNumberOfBattles, int armySize)
{
    std::vector<int> weights;
    for (const Config::ChampionCatalogEntry* champion : champions)
        weights.push_back(config.RarityWeights.At(Need(champion->rarity).id));

    const auto total = RoundEven(config.StaminaFactor * static_cast<float>(maxNumberOfBattles * armySize));
    std::vector<Ref<Data::CharacterStaminaData>> stamina;
    for (const int count : DistributeBattles(ToInt32(total), weights, config.MaxStaminaPerUnit))
    {
        stamina.push_back(New<Data::CharacterStaminaData>());
        stamina.back()->Current = count;
        stamina.back()->Max = config.MaxStaminaPerUnit;
    }
    return stamina;
}

}

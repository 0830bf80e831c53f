#pragma once

#include <cstdint>
#include <string>
#include <utility>
#include <vector>

namespace Tovrask::Bravadon::Simulation
{

struct ChampionSpecification;
struct SynergyBase;
struct SynergySpecification;

struct SynergyData
{
    std::string Id;
    const SynergySpecification* Synergy = nullptr;
    int Tier = 0;  // 0 for the first tier, -1 if no tier is reached
    int Count = 0; // number of champions

    bool IsNull() const { return !Synergy; }
    bool IsActive() const { return Tier >= 0; }
    bool operator==(const SynergyData& other) const;
};

struct SynergiesData
{
    std::vector<SynergyData> List;

    const SynergyData& GetSynergyData(const SynergySpecification& synergy) const; // Throws for a missing synergy.
    bool ContainsSynergy(const SynergySpecification& synergy) const;
    void RemoveSynergy(const SynergySpecification& synergy);
};

// Finds the synergies of an army, for battles and for screens.
class SynergyProvider
{
public:
    // in the order of the catalog; GetSynergiesNonAlloc keeps this order
    using Synergies = std::vector<std::pair<std::string, const SynergySpecification*>>;

    explicit SynergyProvider(Synergies allSynergies) : allSynergies(std::move(allSynergies)) {}

    // Counts every entry, even if a champion is listed twice. The result also contains inactive synergies of the army.
    void GetSynergiesNonAlloc(
        const std::vector<const ChampionSpecification*>& champions, SynergiesData& synergiesDataResult);
    // Like GetSynergiesNonAlloc, but the result is sorted by tier and count in ascending order.
    SynergiesData GetSynergies(const std::vector<const ChampionSpecification*>& champions);
    SynergyData GetSynergy(const ChampionSpecification& champion1, const ChampionSpecification& champion2) const;

    static bool HasSynergy(const ChampionSpecification& champion1, const ChampionSpecification& champion2);
    static bool HasSynergy(const ChampionSpecification& champion1, const SynergyBase& synergy);

private:
    int& CountOf(const SynergyBase* synergyBase);

    Synergies allSynergies;
    std::vector<std::pair<const SynergyBase*, int>> synergyCountBuffer;
};

}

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
    int Tier = 0;  // From 0; -1 when no tier is reached.
    int Count = 0; // Champions.

    bool IsNull() const { return !Synergy; }
    bool IsActive() const { return Tier >= 0; }
    bool operator==(const SynergyData& other) const;
};

struct SynergiesData
{
    std::vector<SynergyData> List;

    const SynergyData& GetSynergyData(const SynergySpecification& synergy) const; // Throws when there is none.
    bool ContainsSynergy(const SynergySpecification& synergy) const;
    void RemoveSynergy(const SynergySpecification& synergy);
};

// Tells which synergies an army has, in battles and on screens.
class SynergyProvider
{
public:
    // In the order of the catalog, which is also the order of the answers.
    using Synergies = std::vector<std::pair<std::string, const SynergySpecification*>>;

    explicit SynergyProvider(Synergies allSynergies) : allSynergies(std::move(allSynergies)) {}

    // Every entry counts, also the second one of a champion. Inactive synergies of the army are listed too.
    void GetSynergiesNonAlloc(
        const std::vector<const ChampionSpecification*>& champions, SynergiesData& synergiesDataResult);
    // The same, ordered by tier and count.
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

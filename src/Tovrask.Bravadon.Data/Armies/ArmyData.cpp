#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"

#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"

namespace Tovrask::Bravadon::Data
{

namespace
{

Ref<ArtifactData> Find(const List<Ref<ArtifactData>>& artifacts, std::string_view id)
{
    for (const auto& artifact : artifacts)
        if (artifact->Id == id)
            return artifact;
    return nullptr;
}

}

RECORD(ChampionPositionData, Record,
    FIELD(X),
    FIELD(Y))

RECORD(ChampionStatisticAdjustmentsData, Record,
    FIELD(Attack),
    FIELD(AttackSpeed),
    FIELD(Health),
    FIELD(Defense))

RECORD(PlacedChampionData, Record,
    FIELD(Position),
    FIELD(Id),
    FIELD(Level),
    FIELD(StatisticAdjustments))

RECORD(ArtifactData, Record,
    FIELD(Id),
    FIELD(Count))

RECORD(BattleModifierData, Record,
    FIELD(Id),
    FIELD(TargetClassOrigin),
    FIELD(Amount))

RECORD(ArmyData, Record,
    FIELD(Champions),
    FIELD(Hero),
    FIELD(HeroArtifacts),
    FIELD(Artifacts),
    FIELD(BattleModifiers),
    FIELD(HasToShowArmyIncreaseSize))

void ArmyData::AddChampion(Ref<PlacedChampionData> champion) { Champions.Add(std::move(champion)); }

void ArmyData::AddChampions(const List<Ref<PlacedChampionData>>& championsToAdd) { Champions.AddRange(championsToAdd); }

void ArmyData::RemoveChampion(const Ref<PlacedChampionData>& champion) { Champions.Remove(champion); }

void ArmyData::RemoveAllChampions() { Champions.Clear(); }

// Replaces all champions.
void ArmyData::SwapChampions(const List<Ref<PlacedChampionData>>& newChampions)
{
    // Copies the list, because `newChampions` may be this army's own list.
    const List<Ref<PlacedChampionData>> copy(newChampions.begin(), newChampions.end());
    Champions.Clear();
    Champions.AddRange(copy);
}

Ref<PlacedChampionData> ArmyData::GetChampionAtTile(int x, int y) const
{
    Ref<PlacedChampionData> found;
    for (const auto& champion : Champions)
    {
        if (champion->Position->X != x || champion->Position->Y != y)
            continue;
        if (found)
            throw InvalidOperationException(found->Id + " and " + champion->Id + " stand on the same tile.");
        found = champion;
    }
    return found;
}

bool ArmyData::ContainsChampion(std::string_view championId) const
{
    return std::any_of(
        Champions.begin(), Champions.end(), [&](const auto& champion) { return champion->Id == championId; });
}

void ArmyData::ClearHeroArtifacts()
{
    // The hero's artifacts also count in `Artifacts`.
    for (const auto& fromHero : HeroArtifacts)
        if (const auto artifact = Find(Artifacts, fromHero->Id))
            artifact->Count -= fromHero->Count;
    HeroArtifacts.Clear();
    Artifacts.RemoveIf([](const auto& artifact) { return artifact->Count < 1; });
}

void ArmyData::AddHeroArtifacts(const Config::Catalogs& catalogs)
{
    ClearHeroArtifacts(); // removes the artifacts of an earlier hero or level
    const Config::HeroCatalogEntry& hero = Need(Need(catalogs.HeroesCatalog).GetEntry(Hero->Id));
    for (const Config::HeroEquippedArtifactConfig& equipped : hero.GetUnlockedArtifacts(Hero->Level))
    {
        const std::string& id = Need(equipped.artifact).id;
        if (const auto artifact = Find(Artifacts, id))
            artifact->Count += equipped.amount;
        else
            Artifacts.Add(New<ArtifactData>(id, equipped.amount));
        HeroArtifacts.Add(New<ArtifactData>(id, equipped.amount));
    }
}

List<Ref<ArtifactData>> ArmyData::GetRewardedArtifacts() const
{
    List<Ref<ArtifactData>> rewarded;
    for (const auto& artifact : Artifacts)
    {
        int count = artifact->Count;
        for (const auto& fromHero : HeroArtifacts) // HeroArtifacts may contain the same artifact twice.
            if (fromHero->Id == artifact->Id)
                count -= fromHero->Count;
        if (count >= 1)
            rewarded.Add(New<ArtifactData>(artifact->Id, count));
    }
    return rewarded;
}

int ArmyData::GetNumberOfArtifacts() const
{
    int sum = 0;
    for (const auto& artifact : GetRewardedArtifacts()) // without the artifacts that the hero brings
        sum += artifact->Count;
    return sum;
}

}

#include "Tovrask.Bravadon.Logic/Armies/ArmyRules.h"

#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyDecksData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Guilds/GuildsData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Social/SocialData.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Mappers/ChampionMapper.h"
#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"

#include <set>

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

namespace
{

Ref<ArmyData> UpdateLevels(const PlayerUserData& player, Ref<ArmyData> army)
{
    army->Hero->Level = GetHeroLevel(player, army->Hero->Id);
    for (const auto& champion : army->Champions)
        champion->Level = GetChampionLevel(player, champion->Id);
    return army;
}

// Returns null for null. The copy follows the rules for saved armies: the champions' levels are from 1 to 50, and only
// the first champion on each tile is kept.
Ref<ArmyData> CopyAndRepair(const ArmyData* army)
{
    if (!army)
        return nullptr;

    const Ref<ArmyData> copy = Clone(army);
    KeepOneChampionOnEachTile(*copy);
    for (const auto& champion : copy->Champions)
        champion->Level = GetClampedLevel(champion->Level);
    return copy;
}

}

void KeepOneChampionOnEachTile(ArmyData& army)
{
    std::set<int> takenTiles; // Each tile of a board has its own hash.
    const auto isNullOrOnTakenTile = [&](const auto& champion)
    {
        if (!champion)
            return true;

        const bool isTileFree = takenTiles.insert(champion->Position->Hash()).second;
        return !isTileFree;
    };
    army.Champions.RemoveIf(isNullOrOnTakenTile);
}

int GetArmyLimit(const ArmyData& army, const Config::ArtifactsCatalog& artifacts)
{
    for (const Ref<ArtifactData>& artifact : army.Artifacts)
    {
        const auto* entry = artifacts.GetEntry(artifact->Id);
        const int increase = entry ? entry->GetArmySizeIncrease() : 0;
        if (increase != 0)
            return army.Hero->Level + increase;
    }
    return army.Hero->Level;
}

bool DoArmyContainSameChampionsAs(const ArmyData& a, const ArmyData& b)
{
    const auto isInB = [&](const auto& champion)
    {
        const auto found =
            std::ranges::find_if(b.Champions, [&](const auto& other) { return other->Id == champion->Id; });
        return found != b.Champions.end() && (*found)->Level == champion->Level;
    };
    return a.Champions.size() == b.Champions.size() && std::ranges::all_of(a.Champions, isInB);
}

// The armies face each other. So the formation is turned by 180 degrees to stand on the opposite side.
Ref<ArmyData> MirrorFormation(const ArmyData& army, const Simulation::BoardSpecification& board)
{
    Ref<ArmyData> mirrored = CopyAndRepair(&army);
    for (const auto& champion : mirrored->Champions)
        champion->Position = New<ChampionPositionData>(
            board.Width - 1 - champion->Position->X, board.Height - 1 - champion->Position->Y);
    return mirrored;
}

Ref<ArmyDeckData> MakeDecksWithHeroOnly(const std::string& heroId, int heroLevel)
{
    auto decks = New<ArmyDeckData>();
    for (int slot = 0; slot < ArmyDeckData::NumberOfSlots; ++slot)
    {
        auto army = New<ArmyData>();
        army->Hero = New<HeroData>(heroId, heroLevel);
        decks->Decks.Add(std::move(army));
    }
    return decks;
}

void SwitchToArmyDeck(PlayerUserData& player, const std::string& deckId)
{
    const Ref<ArmyDeckData> current = player.ArmyDecks();
    const Ref<ArmyDeckData> next = player.ArmyDecksRepository->ArmyDecks.At(deckId);
    current->Decks[current->SelectedDeckIndex] = CopyAndRepair(player.Army.Get()); // keeps the player's last changes
    const Ref<ArmyData> army = CopyAndRepair(next->Decks[next->SelectedDeckIndex].Get());
    if (!army->Hero && player.Army) // Not every deck has a hero. Then the current hero also leads the new army.
        army->Hero = Clone(player.Army->Hero);

    player.ArmyDecksRepository->SelectedId = deckId;
    player.Army = army;
}

void SaveArmyToCurrentDeck(PlayerUserData& player)
{
    const Ref<ArmyDeckData> decks = player.ArmyDecks();
    decks->Decks[decks->SelectedDeckIndex]->SwapChampions(player.Army->Champions);
}

// Creates missing decks. At first, players only have the decks that need no battle pass.
Ref<ArmyData> GetArmyDeck(const PlayerUserData& player, int deckIndex)
{
    const Ref<ArmyDeckData> decks = player.ArmyDecks();
    while (static_cast<int>(decks->Decks.size()) <= deckIndex)
        decks->Decks.Add(New<ArmyData>());
    return decks->Decks[deckIndex];
}

void SaveFortressDefenseCache(PlayerUserData& player, Ref<ArmyData> defense)
{
    player.Social->Guilds->CachedFortressDefense = UpdateLevels(player, std::move(defense));
}

Ref<ArmyData> GetFortressDefense(const PlayerUserData& player)
{
    const Ref<ArmyData>& cached = player.Social->Guilds->CachedFortressDefense;
    return UpdateLevels(player, CopyAndRepair((cached ? cached : player.Army).Get()));
}

bool IsFortressFormationOutdated(const PlayerUserData& player)
{
    const Ref<ArmyData>& cached = player.Social->Guilds->CachedFortressDefense;
    return cached && !AreEqual(cached.Get(), UpdateLevels(player, Clone(cached)).Get());
}

}

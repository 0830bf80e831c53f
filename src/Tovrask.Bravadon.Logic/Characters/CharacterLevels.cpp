#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"

#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyDecksData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterUpgradePriceList.h"
#include "Tovrask.Bravadon.Simulation/Data/HeroSpecification.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

namespace
{

constexpr const char* DefaultStartingHero = "EmpireHero";

using Levels = Map<std::string, Ref<CharacterLevelData>>;

int GetLevel(const Levels& levels, std::string_view id)
{
    const auto* level = levels.TryGet(id);
    return level ? (*level)->Level : -1;
}

void SetLevel(Levels& levels, std::string_view id, int level)
{
    CharacterLevelData& data = GetOrCreate(levels[id]);
    if (data.Level == 0) // The player has not obtained the character before.
        data.ObtainedAt = DateTime::UtcNow();
    data.Level = level;
}

template<class Change>
void ForEachArmyInDecks(const PlayerUserData& player, bool includesLentDecks, const Change& change)
{
    if (!player.ArmyDecksRepository)
        return;

    for (const auto [id, deck] : player.ArmyDecksRepository->ArmyDecks)
        if (includesLentDecks || !deck->IsCustomCollection)
            for (const auto& army : deck->Decks)
                if (army)
                    change(*army);
}

// Returns whether a tournament lends player.Army. Upgrades do not change the levels in a lent army.
bool IsArmyLent(const PlayerUserData& player)
{
    const Ref<ArmyDecksData>& decks = player.ArmyDecksRepository;
    const Ref<ArmyDeckData>* selected = decks ? decks->ArmyDecks.TryGet(decks->SelectedId) : nullptr;
    return selected && (*selected)->IsCustomCollection;
}

void MarkUpgraded(CharacterData& character, const PlayerUserData& player)
{
    character.BecameUpgradableOn.reset();
    character.LastUpgradedTournamentNumber = player.NumberOfTournamentsPlayed();
}

}

int GetChampionLevel(const PlayerUserData& player, std::string_view id)
{
    return GetLevel(player.UnlockedChampionLevels, id);
}

int GetHeroLevel(const PlayerUserData& player, std::string_view id) { return GetLevel(player.UnlockedHeroLevels, id); }

bool IsChampionUnlocked(const PlayerUserData& player, std::string_view id)
{
    return player.UnlockedChampionLevels.Contains(id);
}

bool IsHeroUnlocked(const PlayerUserData& player, std::string_view id)
{
    return player.UnlockedHeroLevels.Contains(id);
}

bool IsChampionObtained(const PlayerUserData& player, std::string_view id) { return GetChampionLevel(player, id) > 0; }

int CountObtainedChampions(const PlayerUserData& player, const Config::ChampionsCatalog& catalog)
{
    const auto isObtained = [&](const auto* champion) { return IsChampionObtained(player, champion->id); };
    return static_cast<int>(std::ranges::count_if(catalog.entries, isObtained));
}

bool IsHeroObtained(const PlayerUserData& player, std::string_view id) { return GetHeroLevel(player, id) > 0; }

void SetChampionLevel(PlayerUserData& player, std::string_view id, int level)
{
    SetLevel(player.UnlockedChampionLevels, id, level);
    const auto setLevelIn = [=](ArmyData& army)
    {
        for (const auto& champion : army.Champions)
            if (champion->Id == id)
                champion->Level = level;
    };
    ForEachArmyInDecks(player, /*includesLentDecks=*/false, setLevelIn);
    if (player.Army && !IsArmyLent(player))
        setLevelIn(*player.Army);
}

// Sets the level in the collection and in the decks, but not in player.Army.
void SetHeroLevel(PlayerUserData& player, std::string_view id, int level)
{
    SetLevel(player.UnlockedHeroLevels, id, level);
    ForEachArmyInDecks(player, /*includesLentDecks=*/false,
        [=](ArmyData& army)
        {
            if (army.Hero && army.Hero->Id == id)
                army.Hero->Level = level;
        });
}

void UnlockChampion(PlayerUserData& player, std::string_view id)
{
    if (!IsChampionUnlocked(player, id))
        SetChampionLevel(player, id, 0);
}

void UnlockHero(PlayerUserData& player, std::string_view id)
{
    if (!IsHeroUnlocked(player, id))
        SetHeroLevel(player, id, 0);
}

void ObtainChampion(PlayerUserData& player, const Config::ChampionCatalogEntry& champion)
{
    std::vector<std::string>& newChampions = player.NewChampionsQueue;
    const bool isQueued = std::ranges::find(newChampions, champion.id) != newChampions.end();
    if (!IsChampionObtained(player, champion.id) && !isQueued)
        newChampions.push_back(champion.id);

    SetChampionLevel(player, champion.id, 1);
    CharacterData& character = GetChampionData(player, champion.id);
    character.LastUpgradedTournamentNumber = player.NumberOfTournamentsPlayed();
    // The champion counts as new, even if the player has already seen its details in an opponent's army.
    character.DetailsCheckedOn.reset();
    character.LastInteractedWith.reset();
}

void ObtainHero(PlayerUserData& player, const Config::HeroCatalogEntry& hero)
{
    SetHeroLevel(player, hero.id, hero.startingLevel);
    GetHeroData(player, hero.id).LastUpgradedTournamentNumber = player.NumberOfTournamentsPlayed();
}

void UpgradeChampion(PlayerUserData& player, std::string_view id)
{
    SetChampionLevel(player, id, GetChampionLevel(player, id) + 1);
    MarkUpgraded(GetChampionData(player, id), player);
}

void UpgradeHero(PlayerUserData& player, std::string_view id)
{
    const int level = GetHeroLevel(player, id) + 1;
    SetHeroLevel(player, id, level);
    // SetHeroLevel does not change player.Army.
    HeroData* armyHero = player.Army ? player.Army->Hero.Get() : nullptr;
    if (armyHero && armyHero->Id == id && !IsArmyLent(player))
        armyHero->Level = level;
    MarkUpgraded(GetHeroData(player, id), player);
}

// If the player has not chosen a hero yet, the default hero becomes the choice.
const Config::HeroCatalogEntry* GetStartingHero(PlayerUserData& player, const Config::HeroesCatalog& heroes)
{
    if (player.Tutorial->StartingHero.empty())
        player.Tutorial->StartingHero = DefaultStartingHero;
    return heroes.GetEntry(player.Tutorial->StartingHero);
}

CharacterData& GetChampionData(PlayerUserData& player, std::string_view id)
{
    return GetOrCreate(player.Champions[id]);
}

CharacterData& GetHeroData(PlayerUserData& player, std::string_view id) { return GetOrCreate(player.Heroes[id]); }

bool IsChampionFavorite(const PlayerUserData& player, std::string_view id)
{
    const auto* data = player.Champions.TryGet(id);
    return data && (*data)->IsFavorite;
}

void AdjustHeroLevel(
    PlayerUserData& player, const Config::HeroCatalogEntry& hero, const CharacterUpgradePriceList& heroUpgradePrices)
{
    const bool isLeagueUnlocked = hero.unlockLeague && player.League->UnlockedLeagues.Contains(hero.unlockLeague->id);
    if (!IsHeroObtained(player, hero.id) || !isLeagueUnlocked || GetHeroLevel(player, hero.id) >= hero.startingLevel)
        return;

    Ref<CurrencyValueData>* cards = player.Currencies.TryGet(Need(hero.upgradeCurrency).id);
    if (!cards)
        return;

    SetHeroLevel(player, hero.id, hero.startingLevel);
    const int spent = heroUpgradePrices.GetDuplicatesToLevel(1, hero.startingLevel, Need(hero.rarity));
    const int gained = std::max((*cards)->CumulativeCredit, spent);
    *cards = New<CurrencyValueData>(gained - spent, gained, spent);
}

void SetAllHeroMaxHealths(PlayerUserData& player, const Config::HeroesCatalog& heroes)
{
    if (!player.Army || !player.Army->Hero)
        return; // A new player has no heroes yet, not even in the decks.

    const auto setMaxHealthIn = [&](ArmyData& army)
    {
        if (!army.Hero) // Not every deck has a hero.
            return;

        const Config::HeroCatalogEntry* hero = heroes.GetEntry(army.Hero->Id);
        // An update may have removed the hero. The maximum health must not be 0, because other code divides by it.
        army.Hero->MaxHealth = hero ? static_cast<float>(hero->Specification().GetMaxHealth(army.Hero->Level)) : 1;
    };
    setMaxHealthIn(*player.Army);
    ForEachArmyInDecks(player, /*includesLentDecks=*/true, setMaxHealthIn);
    for (const auto& tournament : player.Tournaments)
        for (const auto& opponent : tournament->Opponents)
            for (const auto& battle : opponent->Battles)
                if (battle->Army)
                    setMaxHealthIn(*battle->Army);
}

}

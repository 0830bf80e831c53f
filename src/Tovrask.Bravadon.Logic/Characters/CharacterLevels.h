#pragma once

#include <string_view>

namespace Tovrask::Bravadon::Config
{
struct ChampionCatalogEntry;
struct ChampionsCatalog;
struct HeroCatalogEntry;
struct HeroesCatalog;
}

namespace Tovrask::Bravadon::Data
{
struct CharacterData;
struct PlayerUserData;
}

// A locked character has no level. A character with level 0 is unlocked, but the player has not obtained it yet.
namespace Tovrask::Bravadon::Logic
{

class CharacterUpgradePriceList;

int GetChampionLevel(const Data::PlayerUserData& player, std::string_view id); // -1 if the champion is locked
int GetHeroLevel(const Data::PlayerUserData& player, std::string_view id);
bool IsChampionUnlocked(const Data::PlayerUserData& player, std::string_view id);
bool IsHeroUnlocked(const Data::PlayerUserData& player, std::string_view id);
bool IsChampionObtained(const Data::PlayerUserData& player, std::string_view id);
int CountObtainedChampions(const Data::PlayerUserData& player, const Config::ChampionsCatalog& catalog);
bool IsHeroObtained(const Data::PlayerUserData& player, std::string_view id);

// These functions also change the level in the player's armies, but not in armies that a tournament lends. One
// exception: SetHeroLevel does not change the hero on the board.
void SetChampionLevel(Data::PlayerUserData& player, std::string_view id, int level);
void SetHeroLevel(Data::PlayerUserData& player, std::string_view id, int level);

void UnlockChampion(Data::PlayerUserData& player, std::string_view id);
void UnlockHero(Data::PlayerUserData& player, std::string_view id);
// Call ObtainChampion only for a champion that the player does not have yet. Otherwise, the champion falls back to
// level 1.
void ObtainChampion(Data::PlayerUserData& player, const Config::ChampionCatalogEntry& champion);
void ObtainHero(Data::PlayerUserData& player, const Config::HeroCatalogEntry& hero);
void UpgradeChampion(Data::PlayerUserData& player, std::string_view id); // Raises the level by one, without payment.
void UpgradeHero(Data::PlayerUserData& player, std::string_view id);

// Returns the hero that the player chose in the tutorial, or null if the catalog does not have this hero. If the player
// has not chosen yet, the default hero becomes the choice.
const Config::HeroCatalogEntry* GetStartingHero(Data::PlayerUserData& player, const Config::HeroesCatalog& heroes);

// Returns the saved data of a character, apart from its level. Creates the data if it is missing.
Data::CharacterData& GetChampionData(Data::PlayerUserData& player, std::string_view id);
Data::CharacterData& GetHeroData(Data::PlayerUserData& player, std::string_view id);
bool IsChampionFavorite(const Data::PlayerUserData& player, std::string_view id);

// An obtained hero whose league is unlocked gets at least its starting level. The cards for these levels count as
// spent.
void AdjustHeroLevel(Data::PlayerUserData& player, const Config::HeroCatalogEntry& hero,
    const CharacterUpgradePriceList& heroUpgradePrices);

// The maximum health is not saved with the player. A hero that an update has removed gets a maximum health of 1,
// because damage is divided by this value.
void SetAllHeroMaxHealths(Data::PlayerUserData& player, const Config::HeroesCatalog& heroes);

}

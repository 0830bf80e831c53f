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

// A character that has a level is unlocked, level 0 included; above 0 it is obtained.
namespace Tovrask::Bravadon::Logic
{

class CharacterUpgradePriceList;

int GetChampionLevel(const Data::PlayerUserData& player, std::string_view id); // -1 while it is locked.
int GetHeroLevel(const Data::PlayerUserData& player, std::string_view id);
bool IsChampionUnlocked(const Data::PlayerUserData& player, std::string_view id);
bool IsHeroUnlocked(const Data::PlayerUserData& player, std::string_view id);
bool IsChampionObtained(const Data::PlayerUserData& player, std::string_view id);
int CountObtainedChampions(const Data::PlayerUserData& player, const Config::ChampionsCatalog& catalog);
bool IsHeroObtained(const Data::PlayerUserData& player, std::string_view id);

// Also in the player's armies, but not in those that a tournament lends. The hero on the board keeps its level.
void SetChampionLevel(Data::PlayerUserData& player, std::string_view id, int level);
void SetHeroLevel(Data::PlayerUserData& player, std::string_view id, int level);

void UnlockChampion(Data::PlayerUserData& player, std::string_view id);
void UnlockHero(Data::PlayerUserData& player, std::string_view id);
void ObtainChampion(Data::PlayerUserData& player, const Config::ChampionCatalogEntry& champion);
void ObtainHero(Data::PlayerUserData& player, const Config::HeroCatalogEntry& hero);
void UpgradeChampion(Data::PlayerUserData& player, std::string_view id); // By one level. Who pays is not asked here.
void UpgradeHero(Data::PlayerUserData& player, std::string_view id);

// The one that was chosen in the tutorial, else the usual one. Null when the catalog lacks it.
const Config::HeroCatalogEntry* GetStartingHero(Data::PlayerUserData& player, const Config::HeroesCatalog& heroes);

// What is noted about it besides its level. Made when it is missing.
Data::CharacterData& GetChampionData(Data::PlayerUserData& player, std::string_view id);
Data::CharacterData& GetHeroData(Data::PlayerUserData& player, std::string_view id);
bool IsChampionFavorite(const Data::PlayerUserData& player, std::string_view id);

// An obtained hero whose league is unlocked gets at least its starting level. The cards for that count as spent.
void AdjustHeroLevel(Data::PlayerUserData& player, const Config::HeroCatalogEntry& hero,
    const CharacterUpgradePriceList& heroUpgradePrices);

// Saved players lack it. A hero that an update has removed gets 1: damage is divided by it.
void SetAllHeroMaxHealths(Data::PlayerUserData& player, const Config::HeroesCatalog& heroes);

}

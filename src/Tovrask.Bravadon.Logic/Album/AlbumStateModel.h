#pragma once

#include "Tovrask.Bravadon.Data/Characters/CharacterViewData.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterUpgrader.h"

namespace Tovrask::Bravadon::Config
{
struct IChampionSynergyEntry;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;
class UserContext;

enum class AlbumCollectionSorting
{
    Origin,
    Class,
};

struct AlbumChampionData
{
    Data::ChampionPanelData PanelData;
    bool IsLocked = false;
};

struct AlbumHeroData
{
    const Config::HeroCatalogEntry* Entry = nullptr;
    int Level = 0;
    bool IsLocked = false;
};

// The champions of one origin or class.
struct AlbumChampionGroup
{
    const Config::IChampionSynergyEntry* Kind = nullptr;
    std::vector<const Config::ChampionCatalogEntry*> Champions;
};

// All heroes and champions of the game, and which of them the player has. They are in the order of their catalogs.
class AlbumStateModel
{
public:
    AlbumStateModel(const UserContext& user, ApplicationContext& application);

    std::vector<AlbumChampionGroup> GetChampionGroups(AlbumCollectionSorting sorting) const;
    AlbumChampionData GetChampionData(const Config::ChampionCatalogEntry& champion) const;
    std::vector<AlbumHeroData> GetAllHeroesData() const;
    AlbumHeroData GetHeroData(const Config::HeroCatalogEntry& hero) const;

    int CountUnlockedCards() const;
    int CountAllCards() const;

    bool AreSynergiesUnlocked() const;

private:
    const UserContext& user;
    const ApplicationContext& application;
    const ChampionUpgrader upgrader;
};

}

#pragma once

#include "Base/Record.h"
#include "Tovrask.AssetBundles/AssetReference.h"

namespace Tovrask::Bravadon::Config
{

struct ChampionCatalogEntry;
struct HeroCatalogEntry;

struct TutorialConfig : Record
{
    const HeroCatalogEntry* playerHero = nullptr;
    std::vector<const ChampionCatalogEntry*> playerHeroChampions;
    std::vector<const ChampionCatalogEntry*> unlockChampions;
    RECORD_TYPE
};

// The saved player that is loaded if the tutorial is skipped.
struct SkipTutorialPreset
{
    const HeroCatalogEntry* selectedHero = nullptr;
    AssetReference userStateAfterInitialTutorial;
    STRUCT_TYPE
};

struct SkipTutorialConfig : Record
{
    std::vector<SkipTutorialPreset> userStatePresetsBasedOnHeroSelection;
    RECORD_TYPE

    const AssetReference& GetUserStateAssetReferenceBasedOnHeroSelection(std::string_view selectedHeroId) const;
};

}

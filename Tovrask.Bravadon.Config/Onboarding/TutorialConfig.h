#pragma once

#include "Base/Record.h"
#include "Tovrask.AssetBundles/AssetReference.h"

namespace Tovrask::Bravadon::BackendConfigs
{
struct BattleRewardRow;
}

namespace Tovrask::Bravadon::Config
{

struct AvatarCatalogEntry;
struct AvatarFrameCatalogEntry;
struct ChampionCatalogEntry;
struct HeroCatalogEntry;

struct TutorialConfig : Record
{
    const HeroCatalogEntry* playerHero = nullptr;
    std::vector<const ChampionCatalogEntry*> playerHeroChampions;
    std::vector<const ChampionCatalogEntry*> unlockChampions;
    List<Ref<BackendConfigs::BattleRewardRow>> battleRewardList;
    std::string trainerLocalizationKey;
    const AvatarCatalogEntry* defaultAvatar = nullptr;
    const AvatarFrameCatalogEntry* defaultAvatarFrame = nullptr;
    RECORD_TYPE
};

// The saved player to start with when the tutorial is skipped.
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

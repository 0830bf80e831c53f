#pragma once

#include "Base/Record.h"
#include "Tovrask.AssetBundles/AssetReference.h"

namespace Tovrask::Localization
{
struct TranslationsConfig;
}

namespace Tovrask::Bravadon::BackendConfigs
{
struct BattleRewardRow;
struct CdnItemConfigs;
struct TokenShopBackendConfig;
}

namespace Tovrask::Bravadon::Simulation
{
struct BattleSpecification;
struct HeroLevelMultipliersSpecification;
}

namespace Tovrask::Bravadon::Config
{

struct BattleConfig;
struct Catalogs;
struct GameConfig;
struct IapCatalogEntry;
struct NavigationConfig;
struct PrologueConfig;
struct SkipTutorialConfig;
struct SpecialArtifactsConfig;
struct TournamentBalancingConfiguration;
struct TutorialConfig;
struct UnlockableCatalogEntry;
struct Versions;

// The content of startup.json, with all catalogs. The texts and the first screen are loaded earlier.
struct StartupStateConfig : Record
{
    AssetReference basicTooltipPrefab;
    AssetReference navigationBarReference;
    AssetReference navigationCanvas;
    AssetReference currencyStatusCanvas;
    const Tovrask::Localization::TranslationsConfig* translationsConfig = nullptr;
    const IapCatalogEntry* defaultBattlePassIapEntry = nullptr;
    AssetReference tutorialHand;
    AssetReference spotlight;
    AssetReference tutorialOverlay;
    AssetReference popupNotificationsOverlay;
    AssetReference shitListExplorer; // The filter for names.
    const Catalogs* catalogIndex = nullptr;
    const Versions* versions = nullptr;
    const GameConfig* gameConfig = nullptr;
    const Simulation::BattleSpecification* battleSpecificationConfig = nullptr;
    const NavigationConfig* navigationConfig = nullptr;
    const TournamentBalancingConfiguration* tournamentBalancingConfig = nullptr;
    std::vector<const BackendConfigs::CdnItemConfigs*> defaultConfigs; // See GetDefaultConfigs.
    List<Ref<BackendConfigs::BattleRewardRow>> incursionBattleRewardList;
    const TutorialConfig* tutorialChoiceOneConfig = nullptr;
    const TutorialConfig* tutorialChoiceTwoConfig = nullptr;
    const SkipTutorialConfig* skipTutorialConfig = nullptr;
    const SpecialArtifactsConfig* specialArtifactsConfig = nullptr;
    const Simulation::HeroLevelMultipliersSpecification* heroLevelSpecification = nullptr;
    AssetReference audioMixer;
    const BattleConfig* battleConfig = nullptr;
    const PrologueConfig* defaultPrologueConfig = nullptr;

    // No code reads the next three members yet.
    const BackendConfigs::TokenShopBackendConfig* tokenShopJson = nullptr;
    const UnlockableCatalogEntry* rankedUnlockableEntry = nullptr;
    const UnlockableCatalogEntry* firstRotationalUnlockableEntry = nullptr;
    RECORD_TYPE

    // Returns the tables that are used until the backend sends others. Each table is in one of the defaultConfigs.
    Ref<BackendConfigs::CdnItemConfigs> GetDefaultConfigs() const;
};

}

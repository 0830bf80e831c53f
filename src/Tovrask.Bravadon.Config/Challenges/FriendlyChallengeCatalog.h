#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalog.h"
#include "Tovrask.Bravadon.Config/States/StateConfig.h"

namespace Tovrask::Bravadon::Config
{

struct TournamentCatalogEntry;

// The settings of an army draft.
struct ArmyDraftConfig : Record
{
    int rerollCost = 0;
    int numberOfChampions = 0;
    int numberOfHeroes = 0;
    int heroesLevel = 0;
    int championsLevel = 0;
    RECORD_TYPE
};

struct FriendlyChallengeCatalogEntry : CatalogEntry
{
    std::string analyticsId;
    std::string titleLocalizationKey;
    const ArmyDraftConfig* armyDraftConfig = nullptr;
    const TournamentCatalogEntry* tournamentCatalogEntry = nullptr;
    AssetReference friendlyChallengeViewConfig;
    AssetReference friendlyChallengeViewPrefab;
    RECORD_TYPE
};

struct FriendlyChallengeCatalog : Catalog<FriendlyChallengeCatalogEntry>
{
    RECORD_TYPE
};

struct FriendlyChallengeSelectionStateConfig : StateConfig
{
    AssetReference infoTooltipReference;
    std::string battleWithUserLocalizationKey;
    std::string winRatioLocalizationKey;
    RECORD_TYPE
};

struct FriendlyChallengeSettingsStateConfig : StateConfig
{
    AssetReference infoTooltipReference;
    RECORD_TYPE
};

// Texts and picture of a challenge.
struct FriendlyChallengeViewConfig : Record
{
    std::string infoTooltipLocalizationText;
    std::string descriptionLocalizationText;
    std::string roundNumberLocalizationText;
    std::string championsNumberLocalizationText;
    AssetReference mainGameModeSprite;
    AssetReference mainGameModeSpriteMaterial;
    AssetReference vfxTransform;
    AssetReference challengeReceivedVfxTransform;
    RECORD_TYPE
};

}

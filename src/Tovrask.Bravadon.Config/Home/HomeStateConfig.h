#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Config/States/StateConfig.h"

namespace Tovrask::Bravadon::Config
{

struct CurrencyCatalogEntry;
struct TournamentCatalogEntry;
struct UnlockableCatalogEntry;

struct HomeStateConfig : StateConfig
{
    const CurrencyCatalogEntry* prestigePointsCurrency = nullptr;
    const UnlockableCatalogEntry* rankedUnlockableEntry = nullptr;
    AssetReference gameModeTooltipUiView;
    AssetReference gameModeLockedTooltipUiView;
    std::string catchUpBannerLocalizationKey;
    std::string catchUpBannerLocalizationKeyBpActive;
    std::string rankedLockedLocalisationKey;
    std::string seasonInactiveLocalisationKey;
    std::string endsInEventLocalizationKey;
    const TournamentCatalogEntry* casualGameModeCatalogEntry = nullptr;
    const TournamentCatalogEntry* rankedGameModeCatalogEntry = nullptr;
    RECORD_TYPE
};

}

#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Config/States/StateConfig.h"

namespace Tovrask::Bravadon::Config
{

struct ChestCatalogEntry;
struct CurrencyCatalogEntry;
struct HeroCatalogEntry;

struct PreRegistrationStateConfig : StateConfig
{
    const ChestCatalogEntry* rewardChestCatalogEntry = nullptr;
    RECORD_TYPE
};

struct RestoreStateConfig : StateConfig
{
    AssetReference audioMixer;
    const HeroCatalogEntry* defaultHero = nullptr;
    RECORD_TYPE
};

struct ServerMaintenanceStateConfig : StateConfig
{
    const CurrencyCatalogEntry* defaultCurrencyCatalogEntry = nullptr;
    int defaultCurrencyAmount = 0;
    RECORD_TYPE
};

}

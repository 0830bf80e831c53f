#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalog.h"
#include "Tovrask.Bravadon.Config/States/StateConfig.h"

namespace Tovrask::Bravadon::Config
{

struct MessageBoxContentCatalogEntry : CatalogEntry
{
    AssetReference messageBoxContentAssetReference;
    RECORD_TYPE
};

struct MessageBoxContentCatalog : Catalog<MessageBoxContentCatalogEntry>
{
    RECORD_TYPE
};

// Texts of the bottom navigation.
struct NavigationConfig : Record
{
    std::string enterButtonLocalizationKey;
    std::string battleButtonLocalizationKey;
    std::string dailyChestAvailableText;
    std::string questCompletedText;
    RECORD_TYPE
};

struct OptionsMenuStateConfig : StateConfig
{
    std::string discordUrl; // The players' chat server.
    RECORD_TYPE
};

}

#pragma once

#include "Tovrask.Bravadon.Data/Rewards/RewardIconViewData.h"

namespace Tovrask::AssetBundles
{
class IAssetLoaderFactory;
}

namespace Tovrask::Bravadon::Config
{
struct CatalogEntry;
struct ChestCatalogEntry;
struct CurrencyCatalogEntry;
struct ICharacterCatalogEntry;
struct RaritiesViewConfig;
struct TokenCurrencyViewConfig;
}

namespace Tovrask::Bravadon::Controllers
{

struct Context;

// Finds the pictures of rewards.
class RewardPictures
{
public:
    RewardPictures(Controllers::Context& context, AssetBundles::IAssetLoaderFactory& assetFactory)
        : context(context), assetFactory(assetFactory)
    {
    }

    // Returns the icon of a currency, a chest, a champion, a hero or their cards. The icon of tokens depends on the
    // current cycle.
    AssetReference GetIcon(const Config::CatalogEntry& reward) const;
    AssetReference GetPile(const Config::CurrencyCatalogEntry& currency) const;        // for a card or a large cell
    AssetReference GetPremiumPile(const Config::CurrencyCatalogEntry& currency) const; // on the battle pass's paid side
    const Config::RaritiesViewConfig& GetRarity(const Config::CurrencyCatalogEntry& currency) const;
    Data::RewardIconViewData Describe(const Config::CatalogEntry& reward, int amount) const;

private:
    const Config::TokenCurrencyViewConfig& GetTokenLook() const; // Returns the pictures of the current cycle's tokens.
    Data::RewardIconViewData DescribeChest(const Config::ChestCatalogEntry& chest) const;
    Data::RewardIconViewData DescribeCards(const Config::ICharacterCatalogEntry& character, int amount) const;
    Data::RewardIconViewData DescribeCurrency(const Config::CurrencyCatalogEntry& currency, int amount) const;

    Controllers::Context& context;
    AssetBundles::IAssetLoaderFactory& assetFactory;
};

}

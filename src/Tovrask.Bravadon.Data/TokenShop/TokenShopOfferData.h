#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Data/Shop/ShopOfferData.h"

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
}

namespace Tovrask::Bravadon::Data
{

struct PlayerUserData;

struct TokenShopOfferItemData : IShopOfferData
{
    Ref<CurrencyData> PriceCurrency; // Tokens.
    Ref<CurrencyData> RewardCurrency;
};

struct ShopOfferItemFeaturedItemData : TokenShopOfferItemData
{
    std::string CharacterName;
    AssetReference CharacterSprite;
    AssetReference ClassSprite;
    AssetReference OriginSprite;
    AssetReference RaritySprite;
    int DuplicateCount = 0;
    std::string CharacterId;
    int CharacterLevel = 0;
    bool IsMaxLevel = false;
    const Config::Catalogs* Catalogs = nullptr;
    Ref<PlayerUserData> CurrentPlayer;
    AssetReference RarityMaterial;
    int RarityGradientMapIndex = 0;
};

}

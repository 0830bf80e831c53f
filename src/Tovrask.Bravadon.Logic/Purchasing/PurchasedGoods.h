#pragma once

#include "Tovrask.Bravadon.Data/Shop/PurchaseData.h"

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
struct VaultInterestData;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;

// What a purchase was made for: the product and, for most kinds, the goods that the player was shown.
using Order = Store::InAppPurchaseData;

Ref<Order> MakeVaultOrder(const std::string& iapId, const Data::VaultInterestData& shown);

// False: the offer has ended since it was shown, or its goods were sold.
bool CanStillBeHad(const Config::IapCatalogEntry& pack, const Order& order, Data::PlayerUserData& player,
    const ApplicationContext& application);

// Gives what was ordered; of a product alone, what it gives today. All goods are looked up and drawn before the first
// is granted, so a product that does not fit the backend's tables throws and gives nothing.
std::shared_ptr<const Data::PurchaseData> GrantPurchasedGoods(const Config::IapCatalogEntry& pack, const Order& order,
    Data::PlayerUserData& player, const ApplicationContext& application);

// Throws when they could not be granted now. Grants none.
void CheckPurchasedGoods(const Config::IapCatalogEntry& pack, const Order& order, Data::PlayerUserData& player,
    const ApplicationContext& application);

// For a game that the player keeps in place of another one: what the store has given there comes along, once. The
// banker must serve the one that is kept.
void TakeOverPurchases(
    const Data::PlayerUserData& from, Data::PlayerUserData& to, const ApplicationContext& application);

// The pack is null for an unknown product, the player while the game starts.
std::shared_ptr<Data::PurchaseData> GenerateFailedPurchaseData(
    const Config::IapCatalogEntry* pack, Data::PlayerUserData* player, const ApplicationContext& application);

}

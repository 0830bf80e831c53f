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

// What the player has ordered: the product and, for most kinds of products, the goods that were shown.
using Order = Store::InAppPurchaseData;

Ref<Order> MakeVaultOrder(const std::string& iapId, const Data::VaultInterestData& shown);

// Returns false if the offer has ended since it was shown, or if its goods were already sold.
bool CanStillBeHad(const Config::IapCatalogEntry& pack, const Order& order, Data::PlayerUserData& player,
    const ApplicationContext& application);

// Gives the goods of the order. If the order only names a product, gives what the product contains today. All goods are
// looked up and drawn before the first one is granted. If a product does not fit the backend's tables, this throws and
// gives nothing.
std::shared_ptr<const Data::PurchaseData> GrantPurchasedGoods(const Config::IapCatalogEntry& pack, const Order& order,
    Data::PlayerUserData& player, const ApplicationContext& application);

// Throws if the goods could not be granted now. Does not grant them.
void CheckPurchasedGoods(const Config::IapCatalogEntry& pack, const Order& order, Data::PlayerUserData& player,
    const ApplicationContext& application);

// Call this when the player keeps the saved game `to` instead of `from`. Everything that was bought with real money in
// `from` is added to `to`, but only once. application.Banker must belong to `to`.
void TakeOverPurchases(
    const Data::PlayerUserData& from, Data::PlayerUserData& to, const ApplicationContext& application);

// The pack is null for an unknown product. The player is null while the game starts.
std::shared_ptr<Data::PurchaseData> GenerateFailedPurchaseData(
    const Config::IapCatalogEntry* pack, Data::PlayerUserData* player, const ApplicationContext& application);

}

#pragma once

#include "Tovrask.Bravadon.Data/Shop/PurchaseData.h"

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{
struct ApplicationContext;

// What a product of the store gives, by its kind. All goods are looked up and drawn before the first is granted, so
// a product that does not fit the backend's tables throws and gives nothing.
std::shared_ptr<const Data::PurchaseData> GrantPurchasedGoods(
    const Config::IapCatalogEntry& pack, Data::PlayerUserData& player, const ApplicationContext& application);

// Throws when they could not be granted now. Grants nothing.
void CheckPurchasedGoods(
    const Config::IapCatalogEntry& pack, Data::PlayerUserData& player, const ApplicationContext& application);

// For a game that the player keeps in place of another one: what the store has given there comes along, once. The
// banker must serve the one that is kept.
void TakeOverPurchases(
    const Data::PlayerUserData& from, Data::PlayerUserData& to, const ApplicationContext& application);

// The pack is null for an unknown product, the player while the game starts.
std::shared_ptr<const Data::PurchaseData> GenerateFailedPurchaseData(
    const Config::IapCatalogEntry* pack, Data::PlayerUserData* player, const ApplicationContext& application);
}

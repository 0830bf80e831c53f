#pragma once

#include "Tovrask.Bravadon.Data/Characters/CharacterViewData.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/Rewards/GridRewardPresent.h"

namespace Tovrask::Bravadon::Config
{
struct ICharacterCatalogEntry;
}

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;

// How far the player is on the way to the character's next level, and how far the offered cards would take them.
Data::CharacterDetailsViewData GetCardProgress(const Data::PlayerUserData& player,
    const ApplicationContext& application, const Config::ICharacterCatalogEntry& character, int offeredCards);

// Both take the price and give the goods, or change nothing and answer none. Cards of a character who needs no more
// become gold. The offer stays as it is.
Ref<Data::CurrencyData> TryBuyCards(Data::PlayerUserData& player, const ApplicationContext& application,
    const Data::CurrencyData& cards, const Data::CurrencyData& price);
std::optional<std::vector<Data::GridReward>> TryBuyChest(Data::PlayerUserData& player,
    const ApplicationContext& application, const Config::ChestCatalogEntry& chest, const Data::CurrencyData& price);

// Takes the points of the full daily chest, opens it, and lets it rest.
std::optional<std::vector<Data::GridReward>> TryOpenBattleChest(Data::PlayerUserData& player,
    const ApplicationContext& application, const Config::CurrencyCatalogEntry& points, TimeSpan cooldown);

}

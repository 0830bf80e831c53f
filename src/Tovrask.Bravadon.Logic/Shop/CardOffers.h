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

// Returns the player's progress to the character's next level, and the progress that the offered cards would add.
Data::CharacterDetailsViewData GetCardProgress(const Data::PlayerUserData& player,
    const ApplicationContext& application, const Config::ICharacterCatalogEntry& character, int offeredCards);

// Both functions take the price and give the goods. If the player cannot pay, they change nothing and return null. If a
// character needs no more cards, the player gets gold instead. The offer itself is not changed.
Ref<Data::CurrencyData> TryBuyCards(Data::PlayerUserData& player, const ApplicationContext& application,
    const Data::CurrencyData& cards, const Data::CurrencyData& price);
std::optional<std::vector<Data::GridReward>> TryBuyChest(Data::PlayerUserData& player,
    const ApplicationContext& application, const Config::ChestCatalogEntry& chest, const Data::CurrencyData& price);

// Takes the points of the full daily chest, opens the chest, and starts its cooldown.
std::optional<std::vector<Data::GridReward>> TryOpenBattleChest(Data::PlayerUserData& player,
    const ApplicationContext& application, const Config::CurrencyCatalogEntry& points, TimeSpan cooldown);

}

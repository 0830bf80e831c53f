#pragma once

#include "Base/Record.h"
#include "Tovrask.AssetBundles/AssetReference.h"

namespace Tovrask::Bravadon::Data
{

// The daily chest, filled with points from battles.
struct DailyChestData : Record
{
    bool ShouldShowOnCooldown = false; // true until the player has seen the cooldown begin
    bool CanCollect = false;           // false after the chest was opened, until the next reset
    bool WasNotificationShown = false;
    std::optional<DateTime> NextBattleChestResetTime;
    RECORD_TYPE
};

// What a chest offer shows about the chest's contents.
struct ChestOfferData
{
    int CardsInChest = 0;
    int CardsOfRarityInChest = 0; // guaranteed cards of ChestRarity
    int GoldCurrencyInChest = 0;
    std::string ChestRarity; // the name of the guaranteed rarity, translated
    std::string GuarrentiedCardRarityId;
    AssetReference RarityIcon;
};

}

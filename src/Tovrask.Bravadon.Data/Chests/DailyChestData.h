#pragma once

#include "Base/Record.h"
#include "Tovrask.AssetBundles/AssetReference.h"

namespace Tovrask::Bravadon::Data
{

// The daily chest, filled with points from battles.
struct DailyChestData : Record
{
    bool ShouldShowOnCooldown = false; // The move to the cooldown is still to be played.
    bool CanCollect = false;           // False from opening it to the next reset.
    bool WasNotificationShown = false;
    std::optional<DateTime> NextBattleChestResetTime;
    RECORD_TYPE
};

// What a chest offer tells about the contents.
struct ChestOfferData
{
    int CardsInChest = 0;
    int CardsOfRarityInChest = 0; // Guaranteed.
    int GoldCurrencyInChest = 0;
    std::string ChestRarity; // The guaranteed one, translated.
    std::string GuarrentiedCardRarityId;
    AssetReference RarityIcon;
};

}

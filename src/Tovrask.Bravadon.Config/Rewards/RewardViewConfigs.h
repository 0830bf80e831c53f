#pragma once

#include "Base/Record.h"
#include "Host/Scene/Color.h"
#include "Tovrask.AssetBundles/AssetReference.h"

namespace Tovrask::Bravadon::Config
{

// How cards of a rarity look and sound.
struct RaritiesViewConfig : Record
{
    Host::Color cardColor; // of cards, frames and tags of this rarity
    Host::Color glowColor;
    AssetReference flipSound;
    AssetReference leagueChampionCardUnlockSprite;
    bool hasLegendaryEffects = false;
    bool hasMythicEffects = false;
    RECORD_TYPE
};

struct CurrencyViewConfig : Record
{
    std::string nameKey;
    AssetReference rewardTrackIcon; // one piece: wherever there is little room
    AssetReference rewardGridIcon;  // a pile
    AssetReference premiumBattlePassIcon;
    AssetReference cardFlipAudioEventData; // None: that of its rarity.
    RECORD_TYPE
};

// One look of the tokens.
struct TokenCurrencyViewConfig : Record
{
    AssetReference bigToken;
    AssetReference smallTokenPile;
    AssetReference mediumTokenPile;
    AssetReference bigTokenPile;
    AssetReference giantTokenPile;
    RECORD_TYPE
};

// The large chest that is opened on the screen.
struct ChestViewConfig : Record
{
    std::string localizationKey; // of its name
    Host::Color woodColor;
    Host::Color metalColor;
    Host::Color glowColor;
    RECORD_TYPE
};

// The flat pictures of a chest.
struct ChestUiViewConfig : Record
{
    AssetReference chestClosedSprite;
    AssetReference chestOpenSprite;
    RECORD_TYPE
};

}

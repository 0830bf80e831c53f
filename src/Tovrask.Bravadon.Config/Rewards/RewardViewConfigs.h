#pragma once

#include "Base/Record.h"
#include "Host/Scene/Color.h"
#include "Tovrask.AssetBundles/AssetReference.h"

namespace Tovrask::Bravadon::Config
{

// How cards of a rarity look and sound.
struct RaritiesViewConfig : Record
{
    Host::Color cardColor; // the colour of cards, frames and tags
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
    AssetReference rewardTrackIcon; // a single piece, for places with little room
    AssetReference rewardGridIcon;  // a pile of pieces
    AssetReference premiumBattlePassIcon;
    AssetReference cardFlipAudioEventData; // if empty, the sound of the rarity is played
    RECORD_TYPE
};

// One of the looks that tokens can have.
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
    std::string localizationKey; // the key of the chest's name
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

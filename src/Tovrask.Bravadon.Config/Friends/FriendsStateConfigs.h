#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Config/States/StateConfig.h"

namespace Tovrask::Bravadon::Config
{

struct CurrencyCatalogEntry;

struct AddFriendStateConfig : StateConfig
{
    std::string tooltipLocalizationKey;
    std::string previousOpponentLocalizationKey;
    int searchCharacterLimit = 0;
    AssetReference infoTooltipUiView;
    const CurrencyCatalogEntry* friendReferralRewardCurrencyCatalogEntry = nullptr;
    RECORD_TYPE
};

struct FriendListStateConfig : StateConfig
{
    std::string countdownLocalizationKey;
    std::string discordLinkUrlText;
    RECORD_TYPE
};

}

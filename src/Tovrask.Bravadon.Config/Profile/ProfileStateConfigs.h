#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Config/States/StateConfig.h"

namespace Tovrask::Bravadon::Config
{

struct UnlockableCatalogEntry;

struct AvatarSelectionViewData : StateConfig
{
    AssetReference tooltipPrefabAssetReference;
    RECORD_TYPE
};

struct PlayerProfileRanksStateConfig : StateConfig
{
    const UnlockableCatalogEntry* rankedUnlockableCatalogEntry = nullptr;
    AssetReference seasonRewardsTooltipAssetReference;
    RECORD_TYPE
};

struct PlayerProfileStatsStateConfig : StateConfig
{
    AssetReference tooltipReference;
    std::string mythicLeaderboardPositionKey;
    std::string trophySpriteCode;
    std::string addFriendLocalizationKey;
    std::string removeFriendLocalizationKey;
    std::string cancelFriendRequestLocalizationKey;
    std::string acceptFriendRequestLocalizationKey;
    std::string denyFriendRequestLocalizationKey;
    std::string formationCounterLocalizationKey;
    std::string guildsIdLocalizationKey;
    float socialButtonDisableTime = 0;
    AssetReference viewConfig;
    RECORD_TYPE
};

struct SetPlayerNameStateConfig : StateConfig
{
    AssetReference shitListExplorer;
    // The characters that names usually contain. Despite its name, this list is not used to refuse other characters.
    // The input field decides which characters it refuses.
    std::string whitelistCharacters;
    int characterLimit = 0;
    RECORD_TYPE

    std::u32string FontCharacters() const; // Returns each character of `whitelistCharacters` once.
};

}

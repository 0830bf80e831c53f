#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"

namespace Tovrask::Bravadon::Data
{

struct AvatarViewData
{
    AssetReference AvatarSprite;
    AssetReference FrameSprite;
};

// The small picture that stands for a player.
struct PlayerAvatarViewData
{
    Data::AvatarViewData AvatarViewData;
    AssetReference RankedBadge; // If empty, the badge is hidden.
    bool ShowNotificationBadge = false;
    float RankImageScaleMultiplier = 1;
};

struct PlayerAvatarNameViewData : PlayerAvatarViewData
{
    std::string PlayerName; // rich text with the player's flag
};

// An avatar or a frame to choose.
struct ClickableAvatarViewData
{
    std::string AvatarCatalogEntryId;
    AssetReference AvatarImage;
    bool IsLocked = false;
    bool IsSelected = false;
    bool IsNew = false;
};

}

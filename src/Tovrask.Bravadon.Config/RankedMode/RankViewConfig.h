#pragma once

#include "Base/Record.h"
#include "Host/Scene/Color.h"
#include "Tovrask.AssetBundles/AssetReference.h"

namespace Tovrask::Bravadon::Config
{

// The look that all tiers of one rank share.
struct TierViewConfig : Record
{
    AssetReference iconBorderTopMiddle;
    AssetReference iconBorderTopCorner; // the left corner
    AssetReference iconBorderBottomMiddle;
    Host::Color glowColor; // the light behind a badge
    Host::Color backgroundTierColor;
    RECORD_TYPE
};

struct RankViewConfig : Record
{
    AssetReference iconRankWithOutline; // the rank's badge, used in all sizes
    float rankIconScaleMultiplier = 1;  // the badge's scale beside an avatar
    AssetReference tierChangeSfx;
    const TierViewConfig* tierViewConfig = nullptr;
    RECORD_TYPE

    const AssetReference& IconBorderTopMiddle() const { return Need(tierViewConfig).iconBorderTopMiddle; }
    const AssetReference& IconBorderTopCorner() const { return Need(tierViewConfig).iconBorderTopCorner; }
    const AssetReference& IconBorderBottomMiddle() const { return Need(tierViewConfig).iconBorderBottomMiddle; }
    Host::Color GlowColor() const { return Need(tierViewConfig).glowColor; }
    Host::Color BackgroundTierColor() const { return Need(tierViewConfig).backgroundTierColor; }
};

}

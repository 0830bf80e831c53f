#pragma once

#include "Tovrask.Bravadon.Data/Avatars/PlayerAvatarViewData.h"

namespace Tovrask::AssetBundles
{
class IAssetLoaderFactory;
}

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
struct RankViewConfig;
}

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

// Finds the pictures of a player. For unknown ids, it returns the default avatar and frame, and no badge.
class AvatarViewDataLoader
{
public:
    // `assets` must exist for as long as the returned rank icons are used.
    AvatarViewDataLoader(const Config::Catalogs& catalogs, AssetBundles::IAssetLoaderFactory& assets)
        : catalogs(catalogs), assets(assets)
    {
    }

    Data::PlayerAvatarViewData CreateAvatarViewData(
        std::string_view rankId, std::string_view avatarId, std::string_view frameId) const;
    Data::PlayerAvatarViewData GetCurrentPlayerViewData(const Data::PlayerUserData& player, bool hideRankedBadge) const;
    const Config::RankViewConfig* LoadRankIcon(std::string_view rankId) const; // null if the rank has no icon

private:
    const Config::Catalogs& catalogs;
    AssetBundles::IAssetLoaderFactory& assets;
};

}

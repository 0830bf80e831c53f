#pragma once

#include "Tovrask.Bravadon.Data/Tournaments/TournamentPlayerViewData.h"

namespace Tovrask::AssetBundles
{
class IAssetLoaderFactory;
}

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
struct RankViewConfig;
}

namespace Tovrask::Bravadon::Logic
{
class TournamentConfig;
}

namespace Tovrask::Bravadon::Controllers
{

// What the battle screens show about both players. The kind of tournament can hide some of it.
struct BattlePlayerPanels
{
    const Logic::TournamentConfig& tournament;
    const Config::Catalogs& catalogs;
    AssetBundles::IAssetLoaderFactory& assets;

    Data::TournamentPlayerViewData GetViewData(
        const Data::TournamentPlayerData& player, const std::string& nameWithFlag, bool isEnemy) const;
    // null outside ranked tournaments
    const Config::RankViewConfig* TryGetRank(const Data::TournamentPlayerData& player) const;
    AssetReference GetRankImage(const Data::TournamentPlayerData& player) const;
};

}

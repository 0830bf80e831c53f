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

// What the screens of a battle show of both players, as far as the kind of tournament allows.
struct BattlePlayerPanels
{
    const Logic::TournamentConfig& tournament;
    const Config::Catalogs& catalogs;
    AssetBundles::IAssetLoaderFactory& assets;

    Data::TournamentPlayerViewData GetViewData(
        const Data::TournamentPlayerData& player, const std::string& nameWithFlag, bool isEnemy) const;
    const Config::RankViewConfig* TryGetRank(const Data::TournamentPlayerData& player) const; // only in ranked play
    AssetReference GetRankImage(const Data::TournamentPlayerData& player) const;
};

}

#pragma once

#include "Tovrask.Bravadon.Data/Avatars/PlayerAvatarViewData.h"
#include "Tovrask.Bravadon.Data/Guilds/GuildCellViewData.h"
#include "Tovrask.Bravadon.Data/Tournaments/LeaderboardPlayerData.h"

namespace Tovrask::AssetBundles
{
class ViewTemplate;
}

namespace Tovrask::Bravadon::Data
{

enum class BattleResult;

// Everything that the view of a leaderboard row shows.
struct LeaderboardPlayerViewData : LeaderboardPlayerData
{
    PlayerAvatarViewData AvatarViewData;
    AssetReference RankImage; // empty without a rank
    std::vector<AssetReference> SynergyIcons;
    std::string NameWithFlag;
    std::optional<GuildCrestUiViewData> GuildCrestData; // only in guild tournaments: the guild that the row stands for
    bool IsOpponent = false;                            // the player's last or next opponent
    std::optional<BattleResult> DetailedResult;         // result of the last battle, if the row links to its details
};

struct LeaderboardViewData
{
    std::vector<LeaderboardPlayerViewData> TournamentPlayers; // sorted by the places after the last round
    const AssetBundles::ViewTemplate* LeaderboardRowUiView = nullptr;
    const AssetBundles::ViewTemplate* LeaderboardRowWithoutHealthUiView = nullptr;
};

}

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
    std::optional<GuildCrestUiViewData> GuildCrestData; // only in guild tournaments
    bool IsOpponent = false;                            // the player's last or next opponent
    // result of the last battle; null if the row has no link to the battle's details
    std::optional<BattleResult> DetailedResult;
};

struct LeaderboardViewData
{
    std::vector<LeaderboardPlayerViewData> TournamentPlayers; // sorted by the places after the last round
    const AssetBundles::ViewTemplate* LeaderboardRowUiView = nullptr;
    const AssetBundles::ViewTemplate* LeaderboardRowWithoutHealthUiView = nullptr;
};

}

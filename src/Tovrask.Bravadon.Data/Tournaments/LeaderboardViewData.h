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

// A row as it is shown.
struct LeaderboardPlayerViewData : LeaderboardPlayerData
{
    PlayerAvatarViewData AvatarViewData;
    AssetReference RankImage; // None without a rank.
    std::vector<AssetReference> SynergyIcons;
    std::string NameWithFlag;
    std::optional<GuildCrestUiViewData> GuildCrestData; // In a guild tournament: the row stands for this guild.
    bool IsOpponent = false;                            // Has just fought against the player, or is about to.
    std::optional<BattleResult> DetailedResult;         // of the last battle, where the row leads to its details
};

struct LeaderboardViewData
{
    std::vector<LeaderboardPlayerViewData> TournamentPlayers; // The first one first, as the last round left them.
    const AssetBundles::ViewTemplate* LeaderboardRowUiView = nullptr;
    const AssetBundles::ViewTemplate* LeaderboardRowWithoutHealthUiView = nullptr;
};

}

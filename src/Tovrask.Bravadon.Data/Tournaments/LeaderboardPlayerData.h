#pragma once

#include "Tovrask.Bravadon.Data/Tournaments/TournamentPlayerData.h"

namespace Tovrask::Bravadon::Config
{
struct HeroCatalogEntry;
struct SynergyCatalogEntry;
}

namespace Tovrask::Bravadon::Data
{

enum class LeaderboardPositionChange
{
    None,
    MoveUp,
    MoveDown,
};

enum class LeaderboardPlayerState
{
    Alive,
    WillBeEliminated,
    Eliminated,
    Hidden,
    WillBeUnhidden,
};

// A row of the tournament's leaderboard.
struct LeaderboardPlayerData : TournamentPlayerPositionData
{
    const Config::HeroCatalogEntry* HeroCatalogEntry = nullptr;
    std::vector<const Config::SynergyCatalogEntry*> SynergyCatalogEntries; // only the active synergies
    int PreviousPosition = 0;                                              // position before the round, from 0
    LeaderboardPositionChange PositionChange = LeaderboardPositionChange::None;
    bool IsCurrentOpponent = false;
    bool IsPreviousOpponent = false;
    bool DepleteHealth = false; // The health bar starts with the health before the battle and animates the loss.
    bool IsWinner = false;
    bool WillBecomePositionOfCurrentPlayer = false;
    LeaderboardPlayerState PlayerState = LeaderboardPlayerState::Alive;
    int RowNumber = 0;
    bool ShowHealth = false;
    bool IsLevelUnknown = false;
    std::string SocialId;
    std::string GuildName;
    std::string GuildFrameId;
    std::string GuildIconId;
    std::string GuildPatternId;
    bool EnableRowCellButton = false;
    std::string AvatarFrameId;
    std::string AvatarIconId;
};

}

#pragma once

#include "Tovrask.Bravadon.Data/Avatars/PlayerAvatarViewData.h"
#include "Tovrask.Bravadon.Data/Guilds/GuildCellViewData.h"

#include <optional>
#include <vector>

namespace Tovrask::Bravadon::Data
{

enum class HallOfFameType
{
    Ranked,
    Guilds,
};

// A player or a guild. The texts are rich text.
struct HallOfFameSeasonEntryViewData
{
    std::string Id;
    std::string Name;
    std::string Details; // "#id | guild" for a player, "#id | number of members" for a guild
    int Score = 0;
    int Placement = 0; // 0 for the winner
    std::optional<PlayerAvatarViewData> PlayerViewData;
    std::optional<GuildCrestUiViewData> CrestData;
};

struct HallOfFameSeasonViewData
{
    std::string Title;
    std::vector<HallOfFameSeasonEntryViewData> Entries;
};

}

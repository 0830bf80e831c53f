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

// A player or a guild. Its texts are marked up.
struct HallOfFameSeasonEntryViewData
{
    std::string Id;
    std::string Name;
    std::string Details; // "#id | guild or size"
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

#pragma once

#include "Host/Scene/Color.h"
#include "Tovrask.AssetBundles/AssetReference.h"

#include <vector>

namespace Tovrask::Bravadon::Data
{

// A whole crest, or only one of its three parts.
struct GuildCrestUiViewData
{
    std::string PatternId;
    std::string FrameId;
    std::string IconId;
    AssetReference Pattern;
    // four colours: top and bottom of the background, then top and bottom of the figure
    std::vector<Host::Color> PatternColors;
    AssetReference Frame;
    AssetReference Mask;
    AssetReference Icon;
};

// The data for a guild's row in a list. All texts may contain markup.
struct GuildCellViewData
{
    std::string GuildId;
    std::string GuildName;
    std::string MemberCountText;
    GuildCrestUiViewData CrestData;
    int Score = 0;
    int Index = 0; // the place on a leaderboard, from 0; -1 if the guild is below the last listed place
    std::string IndexTextToShow;
    bool IsCurrentGuild = false;
    bool IsBotGuild = false;
    std::string SeasonTitleText; // shown above the score
    std::string FlagIconText;
    bool ForceShowStandingsNumber = false; // shows the place as a number even if there is a medal for it
};

}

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
    std::vector<Host::Color> PatternColors; // The field at its top and bottom, then the same of the figure on it.
    AssetReference Frame;
    AssetReference Mask;
    AssetReference Icon;
};

// A guild as a row of a list shows it. Its texts are marked up.
struct GuildCellViewData
{
    std::string GuildId;
    std::string GuildName;
    std::string MemberCountText;
    GuildCrestUiViewData CrestData;
    int Score = 0;
    int Index = 0; // on a leaderboard: 0 for the first place, -1 for a guild without one
    std::string IndexTextToShow;
    bool IsCurrentGuild = false;
    bool IsBotGuild = false;
    std::string SeasonTitleText; // above the score
    std::string FlagIconText;
    bool ForceShowStandingsNumber = false; // also in place of a medal
};

}

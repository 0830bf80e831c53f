#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Data/Guilds/GuildViewData.h"

namespace Tovrask::Bravadon::Data
{

// An artifact at the blacksmith's.
struct GuildArtifactViewData
{
    std::string Id;
    AssetReference Icon;
    std::string Name;
    std::string Description;
    int Tier = 0;
    GuildArtifactProgressBarData ProgressBarData;
    int WeekNumber = 0; // The week from which it can be crafted, from 1.
    bool IsSelected = false;
    bool DisplayArtifact = false; // That week has come.
};

struct GuildArtifactGridRowData
{
    std::vector<std::optional<GuildArtifactViewData>> Artifacts; // None: after the last artifact.
};

}

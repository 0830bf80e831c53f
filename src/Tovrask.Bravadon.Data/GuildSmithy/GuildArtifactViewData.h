#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Data/Guilds/GuildViewData.h"

namespace Tovrask::Bravadon::Data
{

// An artifact in the guild's smithy.
struct GuildArtifactViewData
{
    std::string Id;
    AssetReference Icon;
    std::string Name;
    std::string Description;
    int Tier = 0;
    GuildArtifactProgressBarData ProgressBarData;
    int WeekNumber = 0; // The artifact can be crafted from this week on. Weeks start at 1.
    bool IsSelected = false;
    bool DisplayArtifact = false; // true if the week `WeekNumber` has begun
};

struct GuildArtifactGridRowData
{
    // In the last row, null entries may follow the last artifact.
    std::vector<std::optional<GuildArtifactViewData>> Artifacts;
};

}

#include "Tovrask.Bravadon.Analytics/RankedMode/RankProgressTracker.h"

#include "Tovrask.Bravadon.Analytics/AnalyticsEvent.h"
#include "Tovrask.Bravadon.Analytics/Schema/ProfileRecords.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/RankedMode/RankedModeData.h"

namespace Tovrask::Bravadon::Analytics
{

void AddRankProgressEvent(
    const Controllers::Context& context, const Data::RankChangeData& change, std::optional<int> thresholdNext)
{
    const Data::RankData& from = Need(change.FromRank);
    const Data::RankData& to = Need(change.ToRank);
    Schema::RankProgressData data;
    data.PreviousRank = from.RankId;
    data.Season = context.User.CurrentPlayer()->RankedMode->CurrentRankedSeasonId;
    data.ThresholdNext = thresholdNext;
    Post("gc", "rank-progress",
        {.p1 = "ranking-points",
            .p2 = to.RankId,
            .p3 = to.Trophies - from.Trophies,
            .p4 = to.Trophies,
            .p5 = std::string(NameOfValue(change.ChangeType)),
            .data = data});
}

}

#include "Tovrask.Bravadon.Logic/RankedMode/RankChangeStateModel.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/RankedMode/RanksCatalog.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"

namespace Tovrask::Bravadon::Logic
{

using Data::RankChangeStep;

RankChangeStateModel::RankChangeStateModel(const ApplicationContext& application, Data::PlayerUserData& player,
    const Ref<Data::RankChangeData>& change, bool dequeRankChange)
    : ChangeType(change->ChangeType),
      backend(application),
      ranks(*application.Catalogs.RanksCatalog),
      from(change->FromRank),
      to(change->ToRank)
{
    if (dequeRankChange)
        player.RankedMode->RankChangeQueue.Remove(change);

    // This screen already shows a new badge, so the home screen does not show it again.
    const RankChangeStep step = GetNextRankUpStep();
    if (step == RankChangeStep::TierUp || step == RankChangeStep::RankUp || step == RankChangeStep::MythicRankUp)
        player.RankedMode->ShowRankedBadgeAnimationOnHome = false;
}

// If the player had no rank before, returns the first rank.
const Config::RankCatalogEntry& RankChangeStateModel::GetCurrentRankCatalogEntry() const
{
    return *ranks.GetEntryOrFirst(from->RankId);
}

const Config::RankCatalogEntry& RankChangeStateModel::GetNextRankCatalogEntry() const
{
    return *ranks.GetEntryOrFirst(to->RankId);
}

RankChangeStep RankChangeStateModel::GetNextRankUpStep() const
{
    const bool rises = GetTotalTrophiesChange() > 0;
    if (&GetCurrentRankCatalogEntry() == &GetNextRankCatalogEntry())
        return RankChangeStep::SequenceEnd;
    if (IsSameRankGroup())
        return rises ? RankChangeStep::TierUp : RankChangeStep::TierDown;
    if (backend.IsMythicRank(to->RankId))
        return RankChangeStep::MythicRankUp;
    return rises ? RankChangeStep::RankUp : RankChangeStep::RankDown;
}

RankChangeStateModel::Bar RankChangeStateModel::GetFirstBar() const
{
    const Data::TrophySpan span = backend.GetTrophySpan(GetCurrentRankCatalogEntry().id);
    const bool losesTrophies = to->Trophies < from->Trophies;
    const bool losesRank = losesTrophies && to->Trophies < span.Minimum;
    // If the player falls to a lower rank, the bar stops where the lower rank ends.
    const int end = losesRank ? backend.GetTrophySpan(to->RankId).Next : to->Trophies;
    return {.span = span, .from = from->Trophies, .to = end};
}

RankChangeStateModel::Bar RankChangeStateModel::EnterNextRank()
{
    const int floorLeft = backend.GetTrophySpan(from->RankId).Minimum;
    from = to;
    // After a fall, the bar starts at its end, where the higher rank begins. Otherwise, 0 stands for the beginning of
    // the bar.
    const int start = to->Trophies < floorLeft ? floorLeft : 0;
    return {.span = backend.GetTrophySpan(to->RankId), .from = start, .to = to->Trophies};
}

bool RankChangeStateModel::IsSameRankGroup() const
{
    return GetCurrentRankCatalogEntry().rankGroupId == GetNextRankCatalogEntry().rankGroupId;
}

}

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
    if (dequeRankChange) // After a tournament, the change stays in the queue until the tournament is finished.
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
    Bar bar{.span = backend.GetTrophySpan(GetCurrentRankCatalogEntry().id), .from = from->Trophies, .to = to->Trophies};
    const bool losesRank = to->Trophies < from->Trophies && to->Trophies < bar.span.Minimum;
    if (losesRank) // The bar stops where the lower rank ends. The next bar shows the rest of the loss.
        bar.to = backend.GetTrophySpan(to->RankId).Next;
    return bar;
}

RankChangeStateModel::Bar RankChangeStateModel::EnterNextRank()
{
    const int oldRankMinimum = backend.GetTrophySpan(from->RankId).Minimum;
    from = to;
    Bar bar{.span = backend.GetTrophySpan(to->RankId), .from = 0, .to = to->Trophies};
    if (to->Trophies < oldRankMinimum) // After the loss of a rank, the bar starts where the old rank begins.
        bar.from = oldRankMinimum;
    return bar;
}

bool RankChangeStateModel::IsSameRankGroup() const
{
    return GetCurrentRankCatalogEntry().rankGroupId == GetNextRankCatalogEntry().rankGroupId;
}

}

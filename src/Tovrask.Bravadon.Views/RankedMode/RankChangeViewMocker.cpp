#include "Tovrask.Bravadon.Views/RankedMode/RankChangeViewMocker.h"

#include "Host.Qt/Bundles/LoadView.h"
#include "Tovrask.Bravadon.Config/RankedMode/RankViewConfig.h"

namespace Tovrask::Bravadon::Views
{

using Data::RankChangeStep;

namespace
{

// Returns an index from 0 to `count` - 1. For example, -1 becomes the last index, and `count` becomes 0.
int WrapAround(int index, int count) { return (index % count + count) % count; }

}

void RankChangeViewMocker::SetRanks(std::vector<Rank> lowestFirst)
{
    ranks = std::move(lowestFirst);
    Select(selected);
}

void RankChangeViewMocker::OnCreated()
{
    SceneObject::OnCreated();
    previousButton->OnClicked.Add([this] { Select(selected - 1); });
    nextButton->OnClicked.Add([this] { Select(selected + 1); });
    tierUpButton->OnClicked.Add([this] { ShowNewView(selected, selected + 1).PlayRankChange(RankChangeStep::TierUp); });
    rankUpButton->OnClicked.Add([this] { ShowNewView(selected, selected + 1).PlayRankChange(RankChangeStep::RankUp); });
    // -2 and -1 are the last two ranks.
    mythicButton->OnClicked.Add([this] { ShowNewView(-2, -1).PlayRankChange(RankChangeStep::MythicRankUp); });
    downButton->OnClicked.Add([this] { ShowNewView(selected + 1, selected).PlayRankChange(RankChangeStep::TierDown); });
    gainButton->OnClicked.Add([this] { PlayTrophies(/*change=*/50); });
    lossButton->OnClicked.Add([this] { PlayTrophies(/*change=*/-50); });
}

void RankChangeViewMocker::Select(int rank)
{
    selected = rank;
    ShowNewView(selected, selected + 1);
}

const RankChangeViewMocker::Rank& RankChangeViewMocker::GetRank(int index) const
{
    if (ranks.empty())
        throw ArgumentOutOfRangeException("index");

    // The buttons can go past the first and the last rank.
    return At(ranks, WrapAround(index, static_cast<int>(ranks.size())));
}

RankChangeStateUiView& RankChangeViewMocker::ShowNewView(int oldRank, int newRank)
{
    const Rank& before = GetRank(oldRank);
    const Rank& after = GetRank(newRank);
    if (shown)
        shown->Destroy();
    shown = &Host::LoadView<RankChangeStateUiView>(*rankChangePrefab, *holder);
    shown->SetPreviousRank(Need(before.look), before.name);
    shown->SetNextRank(Need(after.look), after.name);
    shown->SetDecayTextActive(false);
    return *shown.Get();
}

void RankChangeViewMocker::PlayTrophies(int change)
{
    constexpr int TrophiesBefore = 420;

    RankChangeStateUiView& view = ShowNewView(selected, selected + 1);
    view.PlayTrophiesAnimation(change);
    view.PlayBar({.Minimum = 400, .Next = 500}, TrophiesBefore, TrophiesBefore + change);
}

}

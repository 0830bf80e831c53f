#include "Tovrask.Bravadon.Views/RankedMode/RankChangeViewMocker.h"

#include "Host.Qt/Bundles/LoadView.h"
#include "Tovrask.Bravadon.Config/RankedMode/RankViewConfig.h"

namespace Tovrask::Bravadon::Views
{

using Data::RankChangeStep;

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
    tierUpButton->OnClicked.Add([this] { ShowAnew(selected, selected + 1).PlayRankChange(RankChangeStep::TierUp); });
    rankUpButton->OnClicked.Add([this] { ShowAnew(selected, selected + 1).PlayRankChange(RankChangeStep::RankUp); });
    // -2 and -1 are the last two ranks.
    mythicButton->OnClicked.Add([this] { ShowAnew(-2, -1).PlayRankChange(RankChangeStep::MythicRankUp); });
    downButton->OnClicked.Add([this] { ShowAnew(selected + 1, selected).PlayRankChange(RankChangeStep::TierDown); });
    gainButton->OnClicked.Add([this] { PlayTrophies(50); });
    lossButton->OnClicked.Add([this] { PlayTrophies(-50); });
}

void RankChangeViewMocker::Select(int rank)
{
    selected = rank;
    ShowAnew(selected, selected + 1);
}

RankChangeStateUiView& RankChangeViewMocker::ShowAnew(int from, int to)
{
    const int count = std::max(1, static_cast<int>(ranks.size()));
    const auto rankAt = [&](int index) -> const Rank& { return At(ranks, (index % count + count) % count); };
    const Rank& before = rankAt(from);
    const Rank& after = rankAt(to);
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

    RankChangeStateUiView& view = ShowAnew(selected, selected + 1);
    view.PlayTrophiesAnimation(change);
    view.PlayBar({.Minimum = 400, .Next = 500}, TrophiesBefore, TrophiesBefore + change);
}

}

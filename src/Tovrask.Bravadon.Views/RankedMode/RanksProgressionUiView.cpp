#include "Tovrask.Bravadon.Views/RankedMode/RanksProgressionUiView.h"

#include "Host.Qt/Bundles/LoadView.h"
#include "Tovrask.Bravadon.Config/RankedMode/RankViewConfig.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

using Data::RankDisplayType;

namespace
{

constexpr qreal MythicShine = 1;
constexpr qreal BasicShine = 0.6;

qreal GetShine(const Data::RankDisplayCellViewData& rank)
{
    if (rank.ShowMythicVfxShine)
        return MythicShine;
    return rank.ShowBasicVfxShine ? BasicShine : 0;
}

}

void RankDisplayCellUiView::SetUp(const Data::RankDisplayCellViewData& rank)
{
    isCurrent = rank.DisplayType == RankDisplayType::Current;
    isPassed = rank.DisplayType == RankDisplayType::Passed;
    shine = GetShine(rank);
    Q_EMIT rankChanged();

    badge->SetRank(Need(rank.Rank));
    rankNameText->SetText(rank.RankName);
    lockImage->SetActive(rank.ShowLockImage);
    trophyRequirement->SetActive(rank.ShowTrophyText && rank.DisplayType == RankDisplayType::Locked);
    trophyRequirementText->SetText(std::to_string(rank.Span.Minimum));
    trophyCountText->SetText(rank.ShowTrophyText ? rank.Span.Text(rank.CurrentTrophies) : "");
    trophyProgress->SetFillAmount(rank.Span.Fill(static_cast<float>(rank.CurrentTrophies)));
}

void RankDisplayCellUiView::OnCreated()
{
    SceneObject::OnCreated();
    button->OnClicked.Add([this] { clickTimeline->PlayFromStart(); });
}

void TierDisplayCellUiView::Init(const Data::TierDisplayCellViewData& tier)
{
    // All ranks of a tier have the same separator and background.
    const Config::RankViewConfig& look = Need(At(tier.Ranks, 0).Rank);
    ShowSprite(*separatorImage, look.IconBorderTopMiddle());
    backgroundColor = ToQt(look.BackgroundTierColor());
    Q_EMIT tierChanged();

    // When the player scrolls, this view is used again for another tier. Some cells may already exist.
    while (cells.size() < tier.Ranks.size())
        cells.push_back(&Host::LoadView<RankDisplayCellUiView>(*rankDisplayCell, *content));
    for (size_t index = 0; index < cells.size(); index++)
    {
        const bool isNeeded = index < tier.Ranks.size();
        cells[index]->SetActive(isNeeded);
        if (isNeeded)
            cells[index]->SetUp(tier.Ranks[index]);
    }
    rankRewardsHolder->SetActive(!tier.RankRewards.empty());
    rewards->Init(tier.RankRewards);
}

void TextCellUiView::Refresh(bool showPlayRanksText, bool showSeasonNotAvailableText)
{
    playRanksText->SetActive(showPlayRanksText);
    seasonNotAvailableText->SetActive(showSeasonNotAvailableText);
}

void RanksProgressionUiView::Setup(Data::RanksProgressionViewData shown)
{
    ladder = std::move(shown);
    overlay->SetActive(!ladder.PointsNeededText.empty());
    pointsNeededText->SetText(ladder.PointsNeededText);
    scroller->SetDataSource(this);
    ScrollToOwnRank();
}

void RanksProgressionUiView::ScrollToOwnRank()
{
    for (int index = 0; index < std::ssize(ladder.Tiers); index++)
    {
        const auto& ranks = At(ladder.Tiers, index).Ranks;
        const auto own =
            std::ranges::find(ranks, RankDisplayType::Current, &Data::RankDisplayCellViewData::DisplayType);
        if (own != ranks.end())
            return ScrollToRank(index, static_cast<int>(own - ranks.begin()));
    }
    // Without an own rank, the player begins at the end of the list, below the lowest rank.
    scroller->JumpToDataIndex(GetNumberOfCells() - 1, /*pointOfWindow=*/1, /*pointOfCell=*/1, /*seconds=*/0);
}

void RanksProgressionUiView::ScrollToRank(int tierIndex, int rankIndex)
{
    constexpr double AboveMiddle = 0.4;

    // The ranks are spread evenly over the tier. For example, the first of two ranks lies at a third of the height.
    const auto rankCount = static_cast<double>(At(ladder.Tiers, tierIndex).Ranks.size());
    const double pointOfTier = (rankIndex + 1) / (rankCount + 1);
    scroller->JumpToDataIndex(tierIndex, /*pointOfWindow=*/AboveMiddle, /*pointOfCell=*/pointOfTier, /*seconds=*/0);
}

double RanksProgressionUiView::GetCellViewSize(int dataIndex) const
{
    if (dataIndex == std::ssize(ladder.Tiers))
        return baseTextCellSize;
    return baseCellSize + additionalSizePerCell * static_cast<double>(At(ladder.Tiers, dataIndex).Ranks.size());
}

Host::SceneObject& RanksProgressionUiView::GetCellView(Host::ScrollList& list, int dataIndex)
{
    if (dataIndex == std::ssize(ladder.Tiers)) // A text stands below the lowest tier.
    {
        auto& text = list.TakeCell<TextCellUiView>(*textCell);
        text.Refresh(ladder.ShowPlayRanksText, ladder.ShowSeasonNotAvailableText);
        return text;
    }
    auto& tier = list.TakeCell<TierDisplayCellUiView>(*tierDisplayCell);
    tier.setHeight(GetCellViewSize(dataIndex));
    tier.Init(At(ladder.Tiers, dataIndex));
    return tier;
}

}

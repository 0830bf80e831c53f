#include "Tovrask.Bravadon.Views/RankedMode/RankedLeaderboardUiView.h"

#include <cmath>

namespace Tovrask::Bravadon::Views
{

using Data::RankedLeaderboardViewData;

namespace
{

constexpr double JumpSeconds = 0.45;

}

void RankedLeaderboardUiView::SetTabs(const std::string& localTitle, Data::RankedLeaderboardTab selected)
{
    At(tabs->FindAll<ButtonComponent>(), 0)->SetText(localTitle);
    tabs->SetCurrentState(static_cast<int>(selected));
}

void RankedLeaderboardUiView::SetRevealed(bool revealed, bool animate)
{
    isRevealed = revealed;
    Host::Director& opposite = revealed ? *hideDirector : *showDirector;
    Host::Director& slide = revealed ? *showDirector : *hideDirector;
    opposite.Stop();
    if (animate)
        slide.PlayFromStart();
    else
        slide.PlayInstant();
    if (revealed)
        enterDirector->PlayInstant(); // A revealed leaderboard is on the screen at once and does not slide in.
    UpdateUserPanel();
}

void RankedLeaderboardUiView::SetCells(
    std::vector<Data::RankedLeaderboardCell> shown, const RankedLeaderboardViewData& user)
{
    cells = std::move(shown);
    moved = 0;
    userIndex.reset();
    for (int index = 0; index < std::ssize(cells); index++)
        if (const auto* player = std::get_if<RankedLeaderboardViewData>(&At(cells, index));
            player && player->IsLocalUser)
            userIndex = index;

    userCell->Setup(user);
    movingCell->SetActive(false);
    loadingIndicator->SetActive(false);
    emptyListIndicator->SetActive(cells.empty());
    scroller->SetDataSource(this);
    scroller->SetPosition(CenteredOn(userIndex.value_or(0)));
    UpdateUserPanel();
}

void RankedLeaderboardUiView::TransitionPlayerToNewPosition()
{
    movingCell->Setup(std::get<RankedLeaderboardViewData>(At(cells, userIndex.value())));
    movingCell->SetActive(true);
    SetMoved(0);
    moveTimeline->PlayFromStart();
}

void RankedLeaderboardUiView::ScrollToUser()
{
    scroller->GlideTo(CenteredOn(userIndex.value_or(GetNumberOfCells())), JumpSeconds);
}

void RankedLeaderboardUiView::OnCreated()
{
    SceneObject::OnCreated();
    introTimeline->MustHave().End();
    moveTimeline->MustHave().End();
    introTimeline->OnStopped.Add([this] { OnIntroEnded.Raise(); });
    moveTimeline->OnStopped.Add([this] { OnPositionTransitionEnded.Raise(); });
    scroller->OnMoved.Add([this] { UpdateUserPanel(); });
}

Host::SceneObject& RankedLeaderboardUiView::GetCellView(Host::ScrollList& list, int dataIndex)
{
    if (dataIndex == std::ssize(cells)) // The space after the last player is covered by the player's own row.
        return list.TakeCell<SceneObject>(*spacerPrefab);

    if (const auto* band = std::get_if<Data::RankedLeaderboardRewardCellViewData>(&At(cells, dataIndex)))
    {
        auto& divider = list.TakeCell<RankedLeaderboardRewardCellUiView>(*rewardCellPrefab);
        divider.Setup(*band);
        return divider;
    }

    auto* row = &list.TakeCell<RankedLeaderboardCellUiView>(*positionCellPrefab);
    const bool isNewRow = std::ranges::find(rows, row) == rows.end();
    if (isNewRow) // The list also returns rows that it has already used for other players.
    {
        rows.push_back(row);
        row->OnClicked().Add([this, row] { OnUserClicked.Raise(row->Data().SocialId); });
    }
    row->Setup(std::get<RankedLeaderboardViewData>(At(cells, dataIndex)));
    return *row;
}

double RankedLeaderboardUiView::CenteredOn(double index) const
{
    return (index + 0.5) * cellSize - scroller->height() / 2;
}

void RankedLeaderboardUiView::SetMoved(qreal share)
{
    if (!movingCell->IsActive())
        return; // SetCells has already ended the move.

    moved = share;
    const double index = userIndex.value() + share * movingCell->Data().PlacesToMove;
    scroller->SetPosition(CenteredOn(index));
    movingCell->setY(scroller->y() + index * cellSize - scroller->Position());
    for (RankedLeaderboardCellUiView* row : rows)
        row->MoveContainer(share);
}

void RankedLeaderboardUiView::UpdateUserPanel()
{
    const bool isNeeded = !loadingIndicator->IsActive() && !(isRevealed && IsPlayerInSight());
    if (isUserPanelVisible == isNeeded)
        return;

    isUserPanelVisible = isNeeded;
    Q_EMIT userPanelChanged();
}

bool RankedLeaderboardUiView::IsPlayerInSight() const
{
    if (!userIndex)
        return false; // The player is not listed.
    if (movingCell->IsActive())
        return true; // The list scrolls with the player's row while this row moves.

    // When the player's row is out of sight, a panel at the bottom shows a copy of this row. The panel covers the
    // lowest row of the list, so the lowest row also counts as out of sight.
    const double middleOfRow = (*userIndex + 0.5) * cellSize - scroller->Position();
    const double middleOfPanel = scroller->height() - cellSize / 2;
    return middleOfRow > 0 && middleOfRow < middleOfPanel;
}

}

#include "Tovrask.Bravadon.Views/Tournaments/ScrollableLeaderboardUiView.h"

#include "Tovrask.AssetBundles/ViewTemplate.h"

namespace Tovrask::Bravadon::Views
{

using Data::LeaderboardPlayerViewData;
using Data::LeaderboardPositionChange;

namespace
{

// After a battle, swords appear at the next opponent's new place. Meanwhile, the mark moves from the last opponent's
// card to the next opponent's card. This card may have come from another row.
Subscription MoveMarkWithSwords(
    LeaderboardRowUiView& lastOpponent, LeaderboardRowUiView& nextOpponent, LeaderboardRowUiView& rowWithSwords)
{
    return rowWithSwords.OnFightShown.Subscribe(
        [&lastOpponent, &nextOpponent](float progress)
        {
            lastOpponent.SetOpponentMarkOpacity(1 - progress);
            nextOpponent.SetOpponentMarkOpacity(progress);
        });
}

}

ScrollableLeaderboardUiView::ScrollableLeaderboardUiView(QQuickItem* parent) : ScrollArea(parent)
{
    content = new QQuickItem(this);
    const auto center = [this] { content->setX((width() - content->width()) / 2); };
    connect(this, &QQuickItem::widthChanged, content, center); // The window may change its shape.
    connect(content, &QQuickItem::widthChanged, content, center);
}

void ScrollableLeaderboardUiView::Initialize(const Data::LeaderboardViewData& data)
{
    const auto& players = data.TournamentPlayers;
    rows.resize(players.size());
    content->setHeight(rowHeight * static_cast<double>(players.size()));

    std::vector<LeaderboardRowUiView*> rowsByPlayer;
    for (int place = 0; const LeaderboardPlayerViewData& player : players)
    {
        const auto* rowTemplate =
            player.ShowHealth ? data.LeaderboardRowUiView : data.LeaderboardRowWithoutHealthUiView;
        LeaderboardRowUiView& row = AddRow(player, place, Need(rowTemplate));
        rowsByPlayer.push_back(&row);
        if (player.Player.IsCurrentPlayer)
        {
            playerRow = &row;
            SetPosition(rowHeight * (place + 0.5) - ViewSize() / 2); // shows the player's new place in the middle
        }
        place++;
    }
    MarkOpponents(players, rowsByPlayer);
    InitializeTimelineSequenceLists();
}

// `players` and `rowsByPlayer` are sorted by the places after the round, but `rows` by the places before the round.
void ScrollableLeaderboardUiView::MarkOpponents(
    const std::vector<LeaderboardPlayerViewData>& players, const std::vector<LeaderboardRowUiView*>& rowsByPlayer)
{
    LeaderboardRowUiView* markedOpponent = nullptr; // the last opponent, or the next one if there was no battle
    LeaderboardRowUiView* nextOpponent = nullptr;
    LeaderboardRowUiView* rowWithSwords = nullptr; // The next opponent's card moves to this row.
    for (size_t place = 0; place < players.size(); ++place)
    {
        if (players[place].IsOpponent)
            markedOpponent = rowsByPlayer[place];
        if (players[place].IsCurrentOpponent)
        {
            nextOpponent = rowsByPlayer[place];
            rowWithSwords = rows[place];
        }
    }

    for (LeaderboardRowUiView* row : rows)
        row->SetIsCurrentOpponent(row == rowWithSwords);
    if (nextOpponent && markedOpponent && nextOpponent != markedOpponent)
        subscriptions.push_back(MoveMarkWithSwords(*markedOpponent, *nextOpponent, *rowWithSwords));
}

// The row begins where its player was before the round. `place` is the player's place after the round.
LeaderboardRowUiView& ScrollableLeaderboardUiView::AddRow(
    const LeaderboardPlayerViewData& player, int place, const AssetBundles::ViewTemplate& rowTemplate)
{
    const int oldPlace = player.PositionChange == LeaderboardPositionChange::None ? place : player.PreviousPosition;
    LeaderboardRowUiView& row = *As<LeaderboardRowUiView>(&rowTemplate.Create(this));
    At(rows, oldPlace) = &row;
    row.MoveTo(*content, Host::Placement::KeepLocal);
    row.setY(rowHeight * oldPlace);
    content->setWidth(row.width());
    subscriptions.push_back(row.OnCellClicked().Subscribe([this, id = player.SocialId] { OnCellClicked.Raise(id); }));
    subscriptions.push_back(row.OnDamageDetailsClicked().Subscribe([this] { OnDamageDetailsClicked.Raise(); }));
    row.Initialize(player, rowHeight * (place - oldPlace));
    return row;
}

void ScrollableLeaderboardUiView::HandleBeginDrag(const Host::PointerDrag& drag)
{
    isDragged = isScrollingEnabled; // If scrolling is enabled later, this drag still has no effect.
    if (isDragged)
        ScrollArea::HandleBeginDrag(drag);
}

void ScrollableLeaderboardUiView::HandleDrag(const Host::PointerDrag& drag)
{
    if (isDragged)
        ScrollArea::HandleDrag(drag);
}

void ScrollableLeaderboardUiView::HandleEndDrag(const Host::PointerDrag& drag)
{
    if (std::exchange(isDragged, false))
        ScrollArea::HandleEndDrag(drag);
}

void ScrollableLeaderboardUiView::wheelEvent(QWheelEvent* event)
{
    if (isScrollingEnabled)
        ScrollArea::wheelEvent(event);
}

void ScrollableLeaderboardUiView::InitializeTimelineSequenceLists()
{
    for (const LeaderboardRowUiView* row : rows)
    {
        moveInTimelineSequenceList->Directors.emplace_back(&row->MoveInDirector());
        roundResultTimelineSequenceList->Directors.emplace_back(&row->RoundResultDirector());
        if (row->WillBeUnhidden())
            searchingTimelineSequenceList->Directors.emplace_back(&row->SearchingDirector());
        if (row->IsCurrentOpponent())
            fightTimelineSequenceList->Directors.emplace_back(&row->FightDirector());
    }
}

}

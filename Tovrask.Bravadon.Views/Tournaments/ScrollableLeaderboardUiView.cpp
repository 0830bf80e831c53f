#include "Tovrask.Bravadon.Views/Tournaments/ScrollableLeaderboardUiView.h"

#include "Host.Qt/Bundles/LoadView.h"

namespace Tovrask::Bravadon::Views
{

using Data::LeaderboardPlayerViewData;
using Data::LeaderboardPositionChange;

ScrollableLeaderboardUiView::ScrollableLeaderboardUiView(QQuickItem* parent) : ScrollArea(parent)
{
    content = new QQuickItem(this);
}

void ScrollableLeaderboardUiView::Initialize(const Data::LeaderboardViewData& data)
{
    const auto& players = data.TournamentPlayers;
    for (size_t place = 0; place < players.size(); place++)
    {
        rows.push_back(&Host::LoadView<LeaderboardRowUiView>(*leaderboardRowUiView, *content));
        clicks.push_back(rows.back()->OnDamageDetailsClicked().Subscribe([this] { OnDamageDetailsClicked.Raise(); }));
        rows.back()->setY(rowHeight * static_cast<double>(place));
    }
    content->setSize({width(), rowHeight * static_cast<double>(players.size())});

    // Each card begins where its player was before the round.
    int nextOpponentPlace = -1;
    for (int place = 0; const LeaderboardPlayerViewData& player : players)
    {
        const int oldPlace = player.PositionChange == LeaderboardPositionChange::None ? place : player.PreviousPosition;
        LeaderboardRowUiView& row = *At(rows, oldPlace);
        row.Initialize(player, rowHeight * (place - oldPlace));
        if (player.IsCurrentOpponent)
            nextOpponentPlace = place;
        if (player.Player.IsCurrentPlayer)
            SetPosition(rowHeight * (place + 0.5) - ViewSize() / 2);
        place++;
    }
    for (int place = 0; LeaderboardRowUiView * row : rows)
        row->SetIsCurrentOpponent(place++ == nextOpponentPlace);
    InitializeTimelineSequenceLists();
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

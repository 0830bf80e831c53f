#include "Tovrask.Bravadon.Views/Battles/BattleStatsTabUiView.h"

namespace Tovrask::Bravadon::Views
{

void BattleStatsTabUiView::PlayIntroTimeline()
{
    SetPosition(0);
    setEnabled(false); // The list cannot be scrolled until the intro ends.
    introTimeline->PlayFromStart();
}

void BattleStatsTabUiView::OnEnabled()
{
    ScrollArea::OnEnabled();
    introEnd = introTimeline->OnStopped.Subscribe([this] { setEnabled(true); });
    moves = OnMoved.Subscribe(
        [this]
        {
            if (Position() >= LastPosition())
                OnScrollToBottom.Raise();
        });
}

void BattleStatsTabUiView::OnDisabled()
{
    // The intro's end has already enabled the list again, because children are disabled before their parents.
    introEnd.End();
    moves.End();
    ScrollArea::OnDisabled();
}

}

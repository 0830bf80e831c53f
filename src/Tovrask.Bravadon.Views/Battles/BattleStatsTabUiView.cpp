#include "Tovrask.Bravadon.Views/Battles/BattleStatsTabUiView.h"

namespace Tovrask::Bravadon::Views
{

void BattleStatsTabUiView::PlayIntroTimeline()
{
    SetPosition(0);
    setEnabled(false);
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
    introEnd.End(); // The intro has already stopped, because children are disabled before their parents.
    moves.End();
    ScrollArea::OnDisabled();
}

}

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
    introSubscription = introTimeline->OnStopped.Subscribe([this] { setEnabled(true); });
    scrollSubscription = OnMoved.Subscribe(
        [this]
        {
            if (Position() >= LastPosition())
                OnScrollToBottom.Raise();
        });
}

void BattleStatsTabUiView::OnDisabled()
{
    // Children are disabled before their parents. So the intro has already stopped, and the list can be scrolled again.
    introSubscription.End();
    scrollSubscription.End();
    ScrollArea::OnDisabled();
}

}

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
    // The intro's timeline is a child of this view, so it has already stopped. Therefore, the list can be scrolled
    // again.
    introSubscription.End();
    scrollSubscription.End();
    ScrollArea::OnDisabled();
}

}

#include "Tovrask.Bravadon.Views/Onboarding/TournamentTutorialUiView.h"

namespace Tovrask::Bravadon::Views
{

float TournamentTutorialUiView::GetBattleButtonHintDelay(int stage) const
{
    return battleButtonHintDelays.value(stage, battleButtonHintDelays.last());
}

void TournamentTutorialUiView::SetTouchBlockType(TournamentUiViewBlockType type)
{
    using enum TournamentUiViewBlockType;
    const auto has = [type](TournamentUiViewBlockType part) { return static_cast<int>(type) & static_cast<int>(part); };
    invisibleRaycastTop->SetActive(has(TopBar));
    invisibleRaycastSides->SetActive(has(Sides));
    invisibleRaycastBottom->SetActive(has(BottomBar));
    invisibleRaycastFull->SetActive(has(Everything)); // Everything is a flag of its own.
}

void TournamentTutorialUiView::SetDimmed(bool dimmed)
{
    if (isDimmed == dimmed)
        return;

    isDimmed = dimmed;
    if (isDimmed)
    {
        dimOutroTimeline->Stop();
        dimIntroTimeline->PlayFromStart();
    }
    else
    {
        dimIntroTimeline->Stop();
        dimOutroTimeline->PlayFromStart();
    }
}

}

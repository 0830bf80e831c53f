/*
 * Controls what the player can touch and see during a lesson on the board. Touch blocking is set
 * anew by each call, while dimming remembers its state and plays a timeline only when that
 * changes.
 */
#include "Tovrask.Bravadon.Views/Onboarding/TournamentTutorialUiView.h"

namespace Tovrask::Bravadon::Views
{

float TournamentTutorialUiView::GetBattleButtonHintDelay(int stage) const
{
    // Stages count from 0: with the delays 1 and 3, stage 1 gets 3, and so does stage 5. The list
    // must not be empty, because last() is evaluated for each stage.
    return battleButtonHintDelays.value(stage, battleButtonHintDelays.last());
}

void TournamentTutorialUiView::SetTouchBlockType(TournamentUiViewBlockType type)
{
    using enum TournamentUiViewBlockType;
    // The type can combine several flags.
    const auto blocks = [type](TournamentUiViewBlockType flag)
    { return (static_cast<int>(type) & static_cast<int>(flag)) != 0; };
    // TopBar and BottomBar together are 1 + 16 = 17, which activates these two blockers and
    // deactivates the others.
    invisibleRaycastTop->SetActive(blocks(TopBar));
    invisibleRaycastSides->SetActive(blocks(Sides));
    invisibleRaycastBottom->SetActive(blocks(BottomBar));
    invisibleRaycastFull->SetActive(blocks(Everything)); // a flag of its own, which does not contain the others
}

void TournamentTutorialUiView::SetDimmed(bool dimmed)
{
    // A repeated call must not start the timeline again.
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

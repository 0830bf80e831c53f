/*
 * Places the start and the end of the hand's gesture on their targets, and follows them in each
 * frame while the view is enabled. Set the points before playing an animation, because a missing
 * target hides the hand.
 */
#include "Tovrask.Bravadon.Views/Onboarding/TutorialHandUiView.h"

#include "Host/Platform.h"

namespace Tovrask::Bravadon::Views
{

void TutorialHandUiView::SetVisible(bool isVisible)
{
    SetActive(isVisible);
    if (!isVisible)
        Rotate(0); // The next hint may not need a rotated hand.
}

void TutorialHandUiView::SetPoints(const TutorialHandPoint& newStart, const TutorialHandPoint& newEnd)
{
    start = newStart;
    end = newEnd;
    Follow();
}

void TutorialHandUiView::PlayAnimation(TutorialHandAnimationType type)
{
    // The hand may be hidden here even if the caller has just shown it, since SetPoints hides it
    // when a target is gone.
    if (Visible())
        (type == TutorialHandAnimationType::Drag ? dragHintTimeline : clickHintTimeline)->PlayFromStart();
}

void TutorialHandUiView::OnEnabled()
{
    frames =
        Host::Platform::Current().frames.During(Host::FrameStage::Camera).Subscribe(this, &TutorialHandUiView::Follow);
}

void TutorialHandUiView::Follow()
{
    const std::optional<QPointF> from = start.Position();
    const std::optional<QPointF> to = end.Position();
    // A point that was never set counts as gone, too. The hand does not return by itself: the
    // owner has to show it again.
    if (!from || !to)
        return SetVisible(false);

    startTransform->setPosition(*from);
    endTransform->setPosition(*to);
}

}

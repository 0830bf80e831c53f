/*
 * Lets the player skip the tutorial by holding a button until a ring of progress is full. A press
 * leads from Idle to Holding, and letting go leads to Paused, where the progress drains until the
 * button returns to Idle or is pressed again. ChangeTo makes each of these changes and restarts
 * the clock that the animations use.
 */
#include "Tovrask.Bravadon.Views/Onboarding/TutorialOverlayUiView.h"

#include "Host/Platform.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

// Starts fast and ends slowly: 0.5 gives 1 + (-0.5)^3 = 0.875. The clamp keeps the result at 1
// after the animation's time is over.
float EaseOut(float x) { return 1 + std::pow(std::clamp(x, 0.0f, 1.0f) - 1, 3.0f); }

}

void TutorialOverlayUiView::OnEnabled()
{
    ChangeTo(HoldButtonState::Idle);
    subscriptions.push_back(
        skipTutorialButton->OnPressed.Subscribe(this, &TutorialOverlayUiView::SkipTutorialPressStarted));
    // The unscaled time also passes while the game is paused. So the player can skip the tutorial at any time.
    subscriptions.push_back(
        Host::Platform::Current()
            .frames.During(Host::FrameStage::Updaters)
            .Subscribe([this](const Host::Frame& frame) { UpdateProgress(frame.unscaledDuration); }));
}

void TutorialOverlayUiView::SkipTutorialPressStarted()
{
    ChangeTo(HoldButtonState::Holding);
    OnSkipTutorialHoldStartEvent.Raise();
}

void TutorialOverlayUiView::UpdateProgress(float seconds)
{
    // The button is checked in each frame, because a press ends without an event if the app loses the focus.
    if (holdButtonState == HoldButtonState::Holding && !skipTutorialButton->IsPressing())
        ChangeTo(HoldButtonState::Paused);

    // Added after the check above, because ChangeTo sets the time to zero.
    secondsInState += seconds;
    if (holdButtonState == HoldButtonState::Holding)
        FillWhileHolding(seconds);
    else if (holdButtonState == HoldButtonState::Paused)
        EmptyWhilePaused();
}

void TutorialOverlayUiView::FillWhileHolding(float seconds)
{
    const float eased = EaseOut(secondsInState / scaleUiOnHoldDuration);
    emptyFillImage->setScale(std::lerp(1.0f, fillScaleWhileHolding, eased));
    // Adds to what a pause has left. At 0.3, with a hold duration of 2 seconds, 1.4 more seconds
    // are needed.
    SetProgress(progress + seconds / skipTutorialHoldDuration);
    if (progress < 1)
        return;

    // Goes back to Idle before the event, so that listeners find the button reset and the next
    // frame cannot raise the event again.
    ChangeTo(HoldButtonState::Idle);
    OnSkipTutorial.Raise();
}

void TutorialOverlayUiView::EmptyWhilePaused()
{
    const float eased = EaseOut(secondsInState / scaleUiOnHoldDuration);
    emptyFillImage->setScale(std::lerp(fillScaleWhileHolding, 1.0f, eased));
    // Starts from the progress at the release, not from the current one, which has already shrunk.
    // A release at 0.8 with an eased value of 0.875 leaves 0.1.
    SetProgress(pausedProgress * (1 - eased));
    if (secondsInState > skipTutorialMaxPausedDuration)
        ChangeTo(HoldButtonState::Idle);
}

void TutorialOverlayUiView::ChangeTo(HoldButtonState state)
{
    holdButtonState = state;
    secondsInState = 0;
    // Must be saved before SetProgress clears the progress for Idle.
    pausedProgress = progress;
    skipTutorialLabel->SetActive(state == HoldButtonState::Idle);
    if (state == HoldButtonState::Idle)
    {
        SetProgress(0);
        emptyFillImage->setScale(1);
    }
}

void TutorialOverlayUiView::SetProgress(float value)
{
    progress = value;
    // Only the image is limited to 1. The progress itself may go slightly beyond it in the last
    // frame of a hold.
    fillProgressImage->SetFillAmount(std::min(progress, 1.0f));
}

}

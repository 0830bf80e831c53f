#pragma once

#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Screens/OverlayCanvasUiView.h"

namespace Tovrask::Bravadon::Views
{

// The button that skips the tutorial when it is held long enough. It measures real time, even if the game is paused.
class TutorialOverlayUiView : public Tovrask::Bravadon::Views::OverlayCanvasUiView
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isBesideBoard MEMBER isBesideBoard NOTIFY placeChanged)
    Q_PROPERTY(float skipTutorialHoldDuration MEMBER skipTutorialHoldDuration)
    // time after a release until the progress is reset
    Q_PROPERTY(float skipTutorialMaxPausedDuration MEMBER skipTutorialMaxPausedDuration)
    Q_PROPERTY(float scaleUiOnHoldDuration MEMBER scaleUiOnHoldDuration)
    Q_PROPERTY(float fillScaleWhileHolding MEMBER fillScaleWhileHolding)

public:
    using OverlayCanvasUiView::OverlayCanvasUiView;

    Base::Event<> OnSkipTutorial;
    Base::Event<> OnSkipTutorialHoldStartEvent;

    void SetVisibility(bool visible) override { SetActive(visible); }
    void SetFullscreenOverlayVisible(bool visible) { fullScreenOverlay->SetActive(visible); }
    void SetBesideBoard(bool isBeside)
    {
        isBesideBoard = isBeside;
        Q_EMIT placeChanged();
    }
    float Progress() const { return progress; }

Q_SIGNALS:
    void placeChanged();

protected:
    void OnEnabled() override;
    void OnDisabled() override { subscriptions.clear(); }

private:
    enum class HoldButtonState
    {
        Idle,
        Holding,
        Paused,
    };

    void SkipTutorialPressStarted();
    void UpdateProgress(float seconds);
    void FillWhileHolding(float seconds);
    void EmptyWhilePaused();
    void ChangeTo(HoldButtonState state);
    void SetProgress(float value);

    VIEW_PART(ButtonComponent, skipTutorialButton)
    PART(QQuickItem, emptyFillImage)
    HOST_PART(ImageComponent, fillProgressImage)
    HOST_PART(SceneObject, skipTutorialLabel)
    HOST_PART(SceneObject, fullScreenOverlay)
    bool isBesideBoard = false; // true on the board before a battle
    float skipTutorialHoldDuration = 2;
    float skipTutorialMaxPausedDuration = 0.5f;
    float scaleUiOnHoldDuration = 0.5f;
    float fillScaleWhileHolding = 1.5f;

    HoldButtonState holdButtonState = HoldButtonState::Idle;
    float secondsInState = 0;
    float progress = 0;
    float pausedProgress = 0;
    Base::Subscriptions subscriptions;
};

}

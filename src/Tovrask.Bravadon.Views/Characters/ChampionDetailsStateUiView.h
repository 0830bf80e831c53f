#pragma once

#include "Tovrask.Bravadon.Views/Characters/ChampionDetailsCardView.h"
#include "Tovrask.Bravadon.Views/Characters/CharacterUpgradeButtonUiView.h"
#include "Tovrask.Bravadon.Views/Controls/SwipeGestureRecognizerComponent.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"

namespace Tovrask::Bravadon::Views
{

// One champion on a large card. Arrows and swipes lead to the others.
class ChampionDetailsStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int swipeSide MEMBER swipeSide NOTIFY lookChanged) // where the next card comes from: -1 is left
    Q_PROPERTY(bool isLocked MEMBER isLocked NOTIFY lookChanged)

public:
    Event<bool> OnPageRequested; // true for the next page, false for the previous one
    // Raised while the card is hidden or flashes, so players do not see how its content changes.
    Event<> OnUpdateViewSignalReceived;
    Event<> OnUseButtonClicked;
    Event<>& OnCloseButtonClicked() { return closeScreenButton->OnClicked; }
    Event<>& OnPurchaseButtonClicked() { return purchaseButton->OnClicked; }

    ChampionDetailsCardView& Card() const { return *card; }
    CharacterUpgradeButtonUiView& UpgradeButtonUiView() const { return *upgradeButtonUiView; }
    ButtonComponent& CloseButton() const { return *closeScreenButton; }

    void SetNavigationVisible(bool isNavigationAvailable, const std::string& pageText) const;
    void SetUseButtonState(bool isVisible, bool isInUse) const;
    void SetUseButtonText(const std::string& text) const { useButton->SetText(text); }
    void ShowPurchaseButton(const std::string& price) const;
    void SetLockedDetailsStatus(bool isLockedNow);

    // Both animations raise OnUpdateViewSignalReceived.
    void PlayChampionSwipe(bool toNext);
    void PlayUpgradeChampionEffects() { PlayUpgrade(*upgradeDirector); }
    bool IsTransitionPlaying() const { return championCardSwipeDirector->IsPlaying(); }
    Q_INVOKABLE void SignalUpdateViewReceived() { OnUpdateViewSignalReceived.Raise(); }

    // Everything except the ability is dark until DefocusAbility is called.
    void FocusAbility() { abilityFocusDirector->PlayFromStart(); }
    void DefocusAbility();
    bool IsFocusingOnAbility() const { return abilityFocusDirector->IsPlaying(); }

Q_SIGNALS:
    void lookChanged();

protected:
    void OnCreated() override;

private:
    VIEW_PART(ChampionDetailsCardView, card)
    VIEW_PART(SwipeGestureRecognizerComponent, swipeGestureRecognizerComponent)
    VIEW_PART(ButtonComponent, closeScreenButton)
    VIEW_PART(ButtonComponent, previousButton)
    VIEW_PART(ButtonComponent, nextButton)
    VIEW_PART(CharacterUpgradeButtonUiView, upgradeButtonUiView)
    VIEW_PART(ButtonComponent, useButton)
    VIEW_PART(ButtonComponent, inUseButton)
    VIEW_PART(ButtonComponent, purchaseButton)
    HOST_PART(TextComponent, championCountText)
    HOST_PART(Director, championCardSwipeDirector)
    HOST_PART(Director, upgradeDirector)
    HOST_PART(Director, abilityFocusDirector)
    HOST_PART(Director, abilityDefocusDirector)
    int swipeSide = 1;
    bool isLocked = false;
};

}

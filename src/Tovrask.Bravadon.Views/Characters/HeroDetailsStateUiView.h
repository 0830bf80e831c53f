#pragma once

#include "Tovrask.Bravadon.Views/Characters/CharacterUpgradeButtonUiView.h"
#include "Tovrask.Bravadon.Views/Characters/HeroInfoUiView.h"
#include "Tovrask.Bravadon.Views/Characters/HeroSelectionPanelUiView.h"
#include "Tovrask.Bravadon.Views/Rewards/NewCardPresentationStateUiView.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"

#include <QtQml/QQmlComponent>

namespace Tovrask::Bravadon::Views
{

// Shows one hero on a large card, above a row of all heroes that the player may choose. In a popup, this row is
// hidden.
class HeroDetailsStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT
    // the side from which the next hero comes: -1 is left, 1 is right
    Q_PROPERTY(int switchSide MEMBER switchSide NOTIFY lookChanged)
    Q_PROPERTY(bool isSingle MEMBER isSingle NOTIFY lookChanged)
    Q_PROPERTY(bool isLocked MEMBER isLocked NOTIFY lookChanged)

public:
    Event<> OnSwitchHeroSignalReceived;     // Raised while the card is off the screen, to fill it with the next hero.
    Event<> OnUpgradeRequestSignalReceived; // Raised while the card flashes, to fill it with the new level.

    ButtonComponent& ExitButton() const { return *exitButton; }
    ButtonComponent& SelectButton() const { return *selectButton; }
    ButtonComponent& PurchaseButton() const { return *purchaseButton; } // inactive by default
    CharacterUpgradeButtonUiView& UpgradeButtonUiView() const { return *upgradeButtonUiView; }
    HeroInfoUiView& HeroInfo() const { return *heroInfo; }
    HeroSelectionPanelUiView& SelectionPanel() const { return *selectionPanel; }

    void SetupHeroSingleView();
    NewHeroCardPresentationUiView& PresentAsNew(); // Hides the exit button: the player continues with a tap.
    void SetDetailsLockView(bool isLockedNow);

    void PlayIntroScalingTimeline() { introDirector->PlayFromStart(); }
    void PlaySwitchHeroTimeLine(bool toTheRight);
    void PlayUpgradeHeroEffects() { PlayUpgrade(*upgradeDirector); }

    Q_INVOKABLE void HeroSwitchedSignal() { OnSwitchHeroSignalReceived.Raise(); }
    Q_INVOKABLE void OnSignalUpgradeStatsReceived() { OnUpgradeRequestSignalReceived.Raise(); }

Q_SIGNALS:
    void lookChanged();

protected:
    void OnCreated() override;

private:
    VIEW_PART(HeroInfoUiView, heroInfo)
    VIEW_PART(HeroSelectionPanelUiView, selectionPanel)
    PART(QQmlComponent, newHeroCardPresentation)
    PART(QQuickItem, presentationHolder)
    PART(QQuickItem, presentationFlash)
    VIEW_PART(ButtonComponent, exitButton)
    VIEW_PART(CharacterUpgradeButtonUiView, upgradeButtonUiView)
    VIEW_PART(ButtonComponent, selectButton)
    VIEW_PART(ButtonComponent, purchaseButton)
    HOST_PART(Director, introDirector)
    HOST_PART(Director, switchDirector)
    HOST_PART(Director, upgradeDirector)
    int switchSide = 1;
    bool isSingle = false;
    bool isLocked = false;
};

}

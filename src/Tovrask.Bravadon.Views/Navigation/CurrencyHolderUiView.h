#pragma once

#include "Host.Qt/Text/TextComponent.h"
#include "Host.Qt/Timelines/Director.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Timeline/TweenValueTrack.h"

#include <QtQml/QQmlComponent>

namespace Tovrask::Bravadon::Views
{

// How much the player has of one currency. Changes are counted through.
class CurrencyHolderUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString currency MEMBER currency REQUIRED) // its id

public:
    using SceneObject::SceneObject;

    Event<std::string> OnButtonClick; // with the currency's id
    Event<> OnCollectAnimationCompleted;

    std::string CurrencyId() const { return currency.toStdString(); }
    int CurrentAmountValue() const { return currentAmountValue; } // where the counting ends
    Host::ImageComponent& IconTransform() const { return *iconTransform; }
    Host::Director& CurrencyReactDirector() const { return *currencyReactDirector; } // for when a reward lands

    void ChangeAmount(int newAmount, bool animate);
    void ForceUpdateAmount() { ChangeAmount(currentAmountValue, false); }
    void LockButton(bool isLocked) { redirectButton->SetEnabled(!isLocked); }
    void PlayCollectAnimation(Host::Vector2 startPosition); // from this point of the screen
    void PlayWobbleAnimation() { wobbleDirector->PlayFromStart(); }

protected:
    void OnCreated() override;
    virtual void OnUpdateAmount(float currencyAmount); // also the steps in between

    HOST_PART(TextComponent, amountText)
    int currentAmountValue = -1;

private:
    QString currency;
    HOST_PART(ImageComponent, iconTransform)
    VIEW_PART(ButtonComponent, redirectButton)
    HOST_PART(Director, currencyCollectTimeline)
    HOST_PART(Director, currencyReactDirector)
    HOST_PART(Director, wobbleDirector)
    PART(QQmlComponent, collectAnimation) // a CollectAnimationComponent for each flight
    std::unique_ptr<Tovrask::Timeline::FloatTweenTrack> counter;
};

}

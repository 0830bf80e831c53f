#pragma once

#include "Host.Qt/Text/TextComponent.h"
#include "Host.Qt/Timelines/Director.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Timeline/TweenValueTrack.h"

#include <QtQml/QQmlComponent>

namespace Tovrask::Bravadon::Views
{

// Shows how much the player has of one currency. Changes can be animated by counting up or down.
class CurrencyHolderUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString currency MEMBER currency REQUIRED) // the currency's id

public:
    using SceneObject::SceneObject;

    Event<std::string> OnButtonClick; // with the currency's id
    Event<> OnCollectAnimationCompleted;

    std::string CurrencyId() const { return currency.toStdString(); }
    // the final amount, even while the shown amount still counts up or down
    int CurrentAmountValue() const { return currentAmountValue; }
    Host::ImageComponent& IconTransform() const { return *iconTransform; }
    Host::Director& CurrencyReactDirector() const { return *currencyReactDirector; } // plays when a reward arrives

    void ChangeAmount(int newAmount, bool animate);
    void ForceUpdateAmount() { ChangeAmount(currentAmountValue, false); }
    void LockButton(bool isLocked) { redirectButton->SetEnabled(!isLocked); }
    void PlayCollectAnimation(Host::Vector2 startPosition); // An icon flies from this screen position to the holder.
    void PlayWobbleAnimation() { wobbleDirector->PlayFromStart(); }

protected:
    void OnCreated() override;
    // also called for each step while the shown amount counts up or down
    virtual void OnUpdateAmount(float currencyAmount);

    HOST_PART(TextComponent, amountText)
    int currentAmountValue = -1;

private:
    QString currency;
    HOST_PART(ImageComponent, iconTransform)
    VIEW_PART(ButtonComponent, redirectButton)
    HOST_PART(Director, currencyCollectTimeline)
    HOST_PART(Director, currencyReactDirector)
    HOST_PART(Director, wobbleDirector)
    PART(QQmlComponent, collectAnimation) // creates a CollectAnimationComponent for each flight
    std::unique_ptr<Tovrask::Timeline::FloatTweenTrack> counter;
};

}

#pragma once

#include "Host.Qt/Text/TextComponent.h"
#include "Host.Qt/Timelines/Director.h"
#include "Tovrask.Timeline/TweenValueTrack.h"

namespace Tovrask::Bravadon::Views
{

// How much the player has of one currency. Changes are counted through.
class CurrencyHolderUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString currency MEMBER currency REQUIRED) // an id of the catalog

public:
    using SceneObject::SceneObject;

    std::string CurrencyId() const { return currency.toStdString(); }
    void ChangeAmount(int newAmount, bool animate);

protected:
    void OnCreated() override;
    virtual void OnUpdateAmount(float currencyAmount); // also the steps in between

    HOST_PART(TextComponent, amountText)
    int currentAmountValue = -1;

private:
    QString currency;
    HOST_PART(Director, currencyCollectTimeline)
    std::unique_ptr<Tovrask::Timeline::FloatTweenTrack> counter;
};

}

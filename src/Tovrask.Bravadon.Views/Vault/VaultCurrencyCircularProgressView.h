#pragma once

#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Data/Vault/VaultViewData.h"
#include "Tovrask.Timeline/TweenValueTrack.h"

namespace Tovrask::Bravadon::Views
{

// A ring that shows how full one counter of the vault is.
class VaultCurrencyCircularProgressView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(float fill MEMBER fill NOTIFY fillChanged) // the filled share of the circle

public:
    using SceneObject::SceneObject;

    virtual void Initialize(const Data::VaultEntryViewData& data); // Shows the amount before the change.
    Q_INVOKABLE void PlayChangeTimeline() { progressChangedDirector->PlayFromStart(); }

Q_SIGNALS:
    void fillChanged();

protected:
    void OnCreated() override;

private:
    void ShowAmount(float amount);

    HOST_PART(TextComponent, currentAmountText)
    HOST_PART(TextComponent, maxAmountText)
    HOST_PART(Director, progressChangedDirector)
    std::unique_ptr<Tovrask::Timeline::FloatTweenTrack> counter;
    float maxAmount = 1;
    float fill = 0;
};

}

#pragma once

#include "Tovrask.Bravadon.Views/Controls/TouchDetectorComponent.h"
#include "Tovrask.Bravadon.Views/Vault/VaultCurrencyCircularProgressView.h"

namespace Tovrask::Bravadon::Views
{

// Appears below the currency bar for a moment, and shows what was added to the vault. A touch speeds up the animation.
class VaultCurrencyStatusUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    Event<> OnShowRewards;
    Event<> OnShowRewardsEnded; // raised at once if nothing has changed

    void ShowVaultProgressUpdatedAnimation(const Data::VaultUnpaidInterestViewData& interest);
    void SkipVaultProgressUpdatedAnimation();
    Q_INVOKABLE void OnRewardsTimelineStarted();

protected:
    void OnCreated() override;

private:
    VIEW_PART(VaultCurrencyCircularProgressView, softCurrencyProgressBar)
    VIEW_PART(VaultCurrencyCircularProgressView, premiumCurrencyProgressBar)
    VIEW_PART(VaultCurrencyCircularProgressView, heroDuplicatesProgressBar)
    VIEW_PART(VaultCurrencyCircularProgressView, championDuplicatesProgressBar)
    VIEW_PART(TouchDetectorComponent, touchDetectorComponent)
    HOST_PART(SceneObject, panel)
    HOST_PART(Director, vaultInDirector)
};

}

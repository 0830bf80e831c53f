#pragma once

#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Timeline/TweenValueTrack.h"

namespace Tovrask::Bravadon::Views
{

// Shows in the currency bar how full the vault is.
class VaultCurrencyBarUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QList<float> milestones MEMBER milestones NOTIFY milestonesChanged) // places on the bar, from 0 to 1

public:
    using SceneObject::SceneObject;

    Event<>& OnButtonClick() { return button->OnClicked; }

    void Init(const std::vector<float>& milestoneLocations, float fillPercentage);
    void UpdateProgress(float newPercentage); // The bar grows slowly, but shrinks at once.
    void LockButton(bool isLocked) { button->SetEnabled(!isLocked); }

Q_SIGNALS:
    void milestonesChanged();

protected:
    void OnCreated() override;

private:
    void ShowProgress(float progress);

    VIEW_PART(ButtonComponent, button)
    HOST_PART(ImageComponent, overallProgressBar)
    HOST_PART(SceneObject, fullText)
    HOST_PART(Director, overallProgressBarFillDirector)
    std::unique_ptr<Tovrask::Timeline::FloatTweenTrack> growth;
    QList<float> milestones;
};

}

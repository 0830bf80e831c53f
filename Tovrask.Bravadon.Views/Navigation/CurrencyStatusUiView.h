#pragma once

#include "Host.Qt/Timelines/Director.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Navigation/ProgressionHolderUiView.h"
#include "Tovrask.Bravadon.Views/Screens/OverlayCanvasUiView.h"

namespace Tovrask::Bravadon::Views
{

// The bar at the top, with what the player owns.
class CurrencyStatusUiView : public Tovrask::Bravadon::Views::OverlayCanvasUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    using OverlayCanvasUiView::OverlayCanvasUiView;

    Event<>& OnOptionsButtonClicked() { return optionsButton->OnClicked; }

    std::array<CurrencyHolderUiView*, 3> CurrencyHolders() const
    {
        return {progressionHolder, softCurrencyHolder, premiumCurrencyHolder};
    }
    void UpdateLeagueLimits(int min, int max) { progressionHolder->UpdateLimits(min, max); }

    void SetVisibility(bool visible) override; // The bar slides in from the top, but hides at once.
    void SetOptionsButtonVisibility(bool visible) { optionsButton->SetActive(visible); }
    void SetBackgroundImageVisibility(bool visible) { backgroundImage->SetActive(visible); }
    void SetPrestigePointsPanelVisibility(bool visible) { progressionHolder->SetActive(visible); }
    void SetSoftCurrencyVisibility(bool visible) { softCurrencyHolder->SetActive(visible); }
    void SetPremiumCurrencyVisibility(bool visible) { premiumCurrencyHolder->SetActive(visible); }

private:
    VIEW_PART(CurrencyHolderUiView, softCurrencyHolder)
    VIEW_PART(CurrencyHolderUiView, premiumCurrencyHolder)
    VIEW_PART(ProgressionHolderUiView, progressionHolder)
    VIEW_PART(ButtonComponent, optionsButton)
    HOST_PART(SceneObject, backgroundImage)
    HOST_PART(Director, currencyStatusInDirector)
};

}

#pragma once

#include "Host.Qt/Images/ImageComponent.h"
#include "Tovrask.Bravadon.Views/Navigation/CurrencyHolderUiView.h"

namespace Tovrask::Bravadon::Views
{

// Shows the player's progress in a league.
class ProgressionHolderUiView : public Tovrask::Bravadon::Views::CurrencyHolderUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    using CurrencyHolderUiView::CurrencyHolderUiView;

    void UpdateLimits(int min, int max); // the league's range of points; at `max`, the league is complete

protected:
    void OnUpdateAmount(float currencyAmount) override;

private:
    HOST_PART(ImageComponent, fillImage)
    int minLimit = 0;
    int maxLimit = 0;
};

}

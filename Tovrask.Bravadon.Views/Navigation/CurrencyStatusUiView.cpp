#include "Tovrask.Bravadon.Views/Navigation/CurrencyStatusUiView.h"

namespace Tovrask::Bravadon::Views
{

void CurrencyStatusUiView::SetVisibility(bool visible)
{
    const bool wasVisible = IsShown();
    Show(visible);
    if (visible && !wasVisible)
        currencyStatusInDirector->PlayFromStart();
}

}

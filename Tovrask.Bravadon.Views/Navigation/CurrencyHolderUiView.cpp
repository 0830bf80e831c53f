#include "Tovrask.Bravadon.Views/Navigation/CurrencyHolderUiView.h"

#include "Base/Errors.h"

namespace Tovrask::Bravadon::Views
{

void CurrencyHolderUiView::OnCreated()
{
    SceneObject::OnCreated();
    counter = Tovrask::Timeline::GetTweenTrack<float>(
        *currencyCollectTimeline, "CurrencyCollectTrack", [this](float amount) { OnUpdateAmount(amount); });
}

void CurrencyHolderUiView::ChangeAmount(int newAmount, bool animate)
{
    const int before = std::exchange(currentAmountValue, newAmount);
    if (!animate || before == newAmount)
    {
        currencyCollectTimeline->Stop();
        return OnUpdateAmount(static_cast<float>(newAmount));
    }
    counter->StartValue = static_cast<float>(before);
    counter->FinalValue = static_cast<float>(newAmount);
    currencyCollectTimeline->PlayFromStart();
}

void CurrencyHolderUiView::OnUpdateAmount(float currencyAmount)
{
    amountText->SetText(std::to_string(ToInt32(RoundEven(currencyAmount))));
}

}

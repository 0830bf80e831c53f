#include "Tovrask.Bravadon.Views/Navigation/CurrencyHolderUiView.h"

#include "Base/Errors.h"
#include "Host.Qt/Bundles/LoadView.h"
#include "Tovrask.Bravadon.Views/Rewards/CollectAnimationComponent.h"

namespace Tovrask::Bravadon::Views
{

void CurrencyHolderUiView::OnCreated()
{
    SceneObject::OnCreated();
    counter = Tovrask::Timeline::GetTweenTrack<float>(
        *currencyCollectTimeline, "CurrencyCollectTrack", [this](float amount) { OnUpdateAmount(amount); });
    redirectButton->OnClicked.Add([this] { OnButtonClick.Raise(CurrencyId()); });
}

void CurrencyHolderUiView::ChangeAmount(int newAmount, bool animate)
{
    // Before the first call, the current amount is -1. The first animation then counts up from 0.
    const int previousAmount = std::max(0, currentAmountValue);
    currentAmountValue = newAmount;
    if (!animate || previousAmount == newAmount)
    {
        currencyCollectTimeline->Stop();
        return OnUpdateAmount(static_cast<float>(newAmount));
    }
    counter->StartValue = static_cast<float>(previousAmount);
    counter->FinalValue = static_cast<float>(newAmount);
    currencyCollectTimeline->PlayFromStart();
}

void CurrencyHolderUiView::PlayCollectAnimation(Host::Vector2 startPosition)
{
    auto& flight = Host::LoadView<CollectAnimationComponent>(*collectAnimation, *this);
    Need(flight.Find<Host::ImageComponent>()).SetSource(iconTransform->Source());
    flight.OnCompleted.Add(
        [this, &flight]
        {
            flight.Destroy();
            currencyReactDirector->PlayFromStart();
            OnCollectAnimationCompleted.Raise();
        });
    flight.Play(startPosition, *iconTransform);
}

void CurrencyHolderUiView::OnUpdateAmount(float currencyAmount)
{
    // A float cannot store every large integer exactly, so the last step shows the stored amount. During the animation,
    // the float could even exceed INT32_MAX.
    const bool hasEnded = currencyAmount == static_cast<float>(currentAmountValue);
    const int roundedAmount = ToInt32(std::min<double>(RoundEven(currencyAmount), INT32_MAX));
    amountText->SetText(std::to_string(hasEnded ? currentAmountValue : roundedAmount));
}

}

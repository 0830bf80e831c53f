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
    const int before = std::max(0, currentAmountValue); // The amount is -1 at first.
    currentAmountValue = newAmount;
    if (!animate || before == newAmount)
    {
        currencyCollectTimeline->Stop();
        return OnUpdateAmount(static_cast<float>(newAmount));
    }
    counter->StartValue = static_cast<float>(before);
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
    // A float cannot hold every large integer, so the last step shows the exact amount. For the same reason, the steps
    // before it could exceed INT32_MAX.
    const bool isLastStep = currencyAmount == static_cast<float>(currentAmountValue);
    amountText->SetText(std::to_string(
        isLastStep ? currentAmountValue : ToInt32(std::min<double>(RoundEven(currencyAmount), INT32_MAX))));
}

}

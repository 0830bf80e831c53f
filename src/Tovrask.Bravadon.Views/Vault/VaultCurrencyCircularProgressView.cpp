#include "Tovrask.Bravadon.Views/Vault/VaultCurrencyCircularProgressView.h"

#include "Tovrask.Bravadon.Extensions/MathfExtensions.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

constexpr float Sliver = 0.03f;                 // share of the full ring
constexpr float SmallestVisibleChange = 0.009f; // share of the full ring

}

void VaultCurrencyCircularProgressView::OnCreated()
{
    SceneObject::OnCreated();
    counter = Tovrask::Timeline::GetTweenTrack<float>(
        *progressChangedDirector, "CountTweenTrack", [this](float amount) { ShowAmount(amount); });
}

void VaultCurrencyCircularProgressView::Initialize(const Data::VaultEntryViewData& data)
{
    maxAmount = static_cast<float>(std::max(1, data.MaxCurrencyAmount)); // never 0, because it is used as a divisor
    maxAmountText->SetText(std::to_string(data.MaxCurrencyAmount));
    counter->StartValue = static_cast<float>(data.CurrentCurrencyAmount);
    counter->FinalValue = static_cast<float>(std::min(data.NewAmount(), data.MaxCurrencyAmount));

    // A change that is hardly visible has no sound and no particles.
    const float change = std::abs(counter->FinalValue - counter->StartValue) / maxAmount;
    const bool isTooSmall = change < SmallestVisibleChange;
    progressChangedDirector->SetTrackMuteStatus("AudioEventTrack", isTooSmall);
    progressChangedDirector->SetTrackMuteStatus("ParticlesActivationTrack", isTooSmall);
    ShowAmount(counter->StartValue);
}

void VaultCurrencyCircularProgressView::ShowAmount(float amount)
{
    currentAmountText->SetText(std::to_string(ToInt32(std::ceil(amount))));
    // Even an empty ring shows a sliver, and even in a full ring a sliver is missing.
    fill = Extensions::RemapFloatRange(0, maxAmount, Sliver, 1 - Sliver, amount);
    Q_EMIT fillChanged();
}

}

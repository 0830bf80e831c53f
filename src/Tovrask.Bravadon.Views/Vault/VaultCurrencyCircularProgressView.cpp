#include "Tovrask.Bravadon.Views/Vault/VaultCurrencyCircularProgressView.h"

#include "Tovrask.Bravadon.Extensions/MathfExtensions.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

constexpr float Sliver = 0.03f; // the visible part of an empty ring, and the missing part of a full one
constexpr float SmallestAudibleChange = 0.009f;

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

    const bool isSilent = std::abs(counter->FinalValue - counter->StartValue) / maxAmount < SmallestAudibleChange;
    progressChangedDirector->SetTrackMuteStatus("AudioEventTrack", isSilent);
    progressChangedDirector->SetTrackMuteStatus("ParticlesActivationTrack", isSilent);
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

#include "Tovrask.Bravadon.Views/Vault/VaultStateUiView.h"

#include "Host.Qt/Bundles/LoadView.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

#include <cmath>

namespace Tovrask::Bravadon::Views
{

namespace
{

constexpr float SmallestVisibleChange = 0.009f;

}

void VaultInteractableCurrencyCircularProgressView::Initialize(const Data::VaultEntryViewData& data)
{
    SetActive(data.MaxCurrencyAmount > 0);
    gauge->Initialize(data);
    localizedDescription = data.LocalizedTooltipText;
}

void VaultMilestoneUiView::Initialize(const Data::VaultMilestoneViewData& data)
{
    ShowSprite(*rewardSprite, data.Sprite);
    amountText->SetText(data.IsChest ? Format("x{0}", data.Amount) : std::to_string(data.Amount));
    percentage = data.ProgressbarPosition;
    isUnlocked = data.AlreadyUnlocked;
    Q_EMIT changed();
}

void VaultMilestoneUiView::PlayUnlockTimeline()
{
    if (std::exchange(isUnlocked, true))
        return;

    Q_EMIT changed();
    Need(unlockDirector).PlayFromStart();
}

void VaultStateUiView::SetCurrentBarsData(
    const Data::VaultUnpaidInterestViewData& counters, float oldProgress, float newProgress)
{
    championDuplicatesCounter->Initialize(counters.ChampionDuplicatesViewData);
    heroDuplicatesCounter->Initialize(counters.HeroDuplicatesViewData);
    softCurrencyCounter->Initialize(counters.SoftCurrencyViewData);
    premiumCurrencyCounter->Initialize(counters.PremiumCurrencyViewData);

    fill->StartValue = oldProgress;
    fill->FinalValue = newProgress;
    overallProgressBarFillDirector->SetTrackMuteStatus(
        "VfxActivationTrack", std::abs(newProgress - oldProgress) < SmallestVisibleChange);
    OnPercentageFillChanged.Raise(oldProgress);
}

void VaultStateUiView::InstantiateMilestoneOnPosition(const Data::VaultMilestoneViewData& data)
{
    auto& milestone = Host::LoadView<VaultMilestoneUiView>(*milestonePrefab, *milestonesParent);
    milestone.Initialize(data);
    milestonesList.push_back(&milestone);
    subscriptions.push_back(milestone.OnClicked().Subscribe([this, &milestone, text = data.LocalizedDescription]
        { Explain(text, milestone, TooltipArrowPosition::Bottom); }));
}

void VaultStateUiView::UpdateFillPercentage(float value, const std::string& text)
{
    overallProgressBar->SetFillAmount(value);
    progressBarFillText->SetText(text);
    for (VaultMilestoneUiView* milestone : milestonesList)
    {
        if (milestone->Percentage() <= value)
            milestone->PlayUnlockTimeline();
    }
}

void VaultStateUiView::SetEmpty(bool isEmpty)
{
    vaultEmptyTextBox->SetActive(isEmpty);
    standardPurchasePopupButton->SetEnabled(!isEmpty);
    premiumPurchasePopupButton->SetEnabled(!isEmpty);
}

void VaultStateUiView::SetPrices(const std::string& standard, const std::string& premium)
{
    standardPriceText->SetText(standard);
    premiumPriceText->SetText(premium);
}

void VaultStateUiView::SetMythicChestUi(const AssetReference& sprite) { ShowSprite(*mythicChestImage, sprite); }

void VaultStateUiView::SkipIntroTimeline()
{
    stateInDirector->PauseAt(stateInDirector->Duration());
    PlayProgressBarTimelines();
}

void VaultStateUiView::PlayProgressBarTimelines()
{
    if (std::exchange(hasPlayedProgressBars, true))
        return; // Both the intro's timeline and SkipIntroTimeline call this function.

    for (auto* const counter : Counters())
        counter->PlayChangeTimeline();
    overallProgressBarFillDirector->PlayFromStart();
}

void VaultStateUiView::OnCreated()
{
    BaseStateUiView::OnCreated();
    fill = Tovrask::Timeline::GetTweenTrack<float>(*overallProgressBarFillDirector, "FillTweenTrack",
        [this](float value) { OnPercentageFillChanged.Raise(value); });

    // If the animation is interrupted, the bar and the milestones still show the final value.
    subscriptions.push_back(overallProgressBarFillDirector->OnStopped.Subscribe(
        [this](Host::Director*) { OnPercentageFillChanged.Raise(fill->FinalValue); }));
    subscriptions.push_back(vaultExplanationTooltipButton->OnClicked.Subscribe(
        [this] { Explain(genericExplanation, *vaultExplanationTooltipButton, TooltipArrowPosition::Top); }));
    for (auto* const counter : Counters())
    {
        subscriptions.push_back(counter->OnButtonClicked().Subscribe(
            [this, counter] { Explain(counter->Description(), *counter, TooltipArrowPosition::Bottom); }));
    }
}

std::array<VaultInteractableCurrencyCircularProgressView*, 4> VaultStateUiView::Counters() const
{
    return {championDuplicatesCounter, heroDuplicatesCounter, softCurrencyCounter, premiumCurrencyCounter};
}

void VaultStateUiView::Explain(const std::string& text, Host::SceneObject& source, TooltipArrowPosition arrow)
{
    // The arrow begins between the middle and the edge of the source. With 0.5, the arrow would only touch the edge.
    constexpr float DistanceFromMiddle = 0.4f; // share of the height
    const float distance = static_cast<float>(source.height()) * DistanceFromMiddle;
    const bool isBubbleBelow = arrow == TooltipArrowPosition::Top;
    const Host::Vector2 offset{0, isBubbleBelow ? -distance : distance}; // y points upwards.
    OnVaultExplanationButtonClicked.Raise(
        text, {&source, {.ContentOffset = offset, .ArrowPosition = arrow, .ArrowOffset = offset}});
}

}

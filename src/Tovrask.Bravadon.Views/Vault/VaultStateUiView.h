#pragma once

#include "Host.Qt/Images/ImageComponent.h"
#include "Tovrask.Bravadon.Data/Vault/VaultMilestoneViewData.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"
#include "Tovrask.Bravadon.Views/Tooltips/TooltipViewData.h"
#include "Tovrask.Bravadon.Views/Vault/VaultCurrencyCircularProgressView.h"

#include <QQmlComponent>

namespace Tovrask::Bravadon::Views
{

// A ring that shows an explanation when it is tapped.
class VaultInteractableCurrencyCircularProgressView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
public:
    using SceneObject::SceneObject;

    Event<>& OnButtonClicked() { return infoButton->OnClicked; }
    const std::string& Description() const { return localizedDescription; }

    void Initialize(const Data::VaultEntryViewData& data);
    void PlayChangeTimeline() { gauge->PlayChangeTimeline(); }

private:
    VIEW_PART(VaultCurrencyCircularProgressView, gauge)
    VIEW_PART(ButtonComponent, infoButton)
    std::string localizedDescription;
};

// A milestone's reward, shown on the vault's progress bar or in the popup of a purchase.
class VaultMilestoneUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(float percentage MEMBER percentage NOTIFY changed)
    Q_PROPERTY(bool isUnlocked MEMBER isUnlocked NOTIFY changed)

public:
    using SceneObject::SceneObject;

    Event<>& OnClicked() { return Need(button).OnClicked; }
    float Percentage() const { return percentage; }

    void Initialize(const Data::VaultMilestoneViewData& data);
    void PlayUnlockTimeline(); // does nothing if the milestone is already unlocked

Q_SIGNALS:
    void changed();

private:
    HOST_PART(ImageComponent, rewardSprite)
    HOST_PART(TextComponent, amountText)
    OPTIONAL_VIEW_PART(ButtonComponent, button)
    OPTIONAL_HOST_PART(Director, unlockDirector)
    float percentage = 0;
    bool isUnlocked = false;
};

class VaultStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT
public:
    Event<>& OnStandardPurchasePopupClicked() { return standardPurchasePopupButton->OnClicked; }
    Event<>& OnPremiumPurchasePopupClicked() { return premiumPurchasePopupButton->OnClicked; }
    Event<>& OnSkipButtonPressed() { return skipIntroButton->OnPressed; }
    void HideSkipButton() { skipIntroButton->SetActive(false); }
    Event<std::string, TooltipPlace> OnVaultExplanationButtonClicked;
    Event<float> OnPercentageFillChanged;

    void SetCurrentBarsData(const Data::VaultUnpaidInterestViewData& counters, float oldProgress, float newProgress);
    void InstantiateMilestoneOnPosition(const Data::VaultMilestoneViewData& data);
    void UpdateFillPercentage(float value, const std::string& text);
    void SetEmpty(bool isEmpty); // An empty vault shows a note and cannot be bought.
    void SetPrices(const std::string& standard, const std::string& premium);
    void SetPremiumValueText(const std::string& text) { premiumPurchaseValueText->SetText(text); }
    void SetGenericExplanationLocalization(std::string text) { genericExplanation = std::move(text); }
    void SetMythicChestUi(const AssetReference& sprite);

    void PlayIntroTimeline() { stateInDirector->PlayFromStart(); }
    void SkipIntroTimeline();
    Q_INVOKABLE void PlayProgressBarTimelines(); // only the first call has an effect
    void PlayBeatDragonUi() { vaultUiBeatDragonDirector->PlayFromStart(); }

protected:
    void OnCreated() override;

private:
    std::array<VaultInteractableCurrencyCircularProgressView*, 4> Counters() const;
    void Explain(const std::string& text, Host::SceneObject& source, TooltipArrowPosition arrow);

    VIEW_PART(VaultInteractableCurrencyCircularProgressView, championDuplicatesCounter)
    VIEW_PART(VaultInteractableCurrencyCircularProgressView, heroDuplicatesCounter)
    VIEW_PART(VaultInteractableCurrencyCircularProgressView, softCurrencyCounter)
    VIEW_PART(VaultInteractableCurrencyCircularProgressView, premiumCurrencyCounter)
    PART(QQmlComponent, milestonePrefab) // a VaultMilestoneUiView
    PART(QQuickItem, milestonesParent)
    HOST_PART(ImageComponent, overallProgressBar)
    HOST_PART(TextComponent, progressBarFillText)
    HOST_PART(TextComponent, premiumPurchaseValueText)
    HOST_PART(TextComponent, standardPriceText)
    HOST_PART(TextComponent, premiumPriceText)
    HOST_PART(ImageComponent, mythicChestImage)
    HOST_PART(SceneObject, vaultEmptyTextBox)
    VIEW_PART(ButtonComponent, standardPurchasePopupButton)
    VIEW_PART(ButtonComponent, premiumPurchasePopupButton)
    VIEW_PART(ButtonComponent, vaultExplanationTooltipButton)
    VIEW_PART(ButtonComponent, skipIntroButton)
    HOST_PART(Director, stateInDirector)
    HOST_PART(Director, overallProgressBarFillDirector)
    HOST_PART(Director, vaultUiBeatDragonDirector)
    std::unique_ptr<Tovrask::Timeline::FloatTweenTrack> fill;
    std::vector<VaultMilestoneUiView*> milestonesList;
    std::string genericExplanation;
    bool hasPlayedProgressBars = false;
    Subscriptions subscriptions;
};

}

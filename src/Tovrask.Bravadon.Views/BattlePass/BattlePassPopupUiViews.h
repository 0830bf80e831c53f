#pragma once

#include "Tovrask.Bravadon.Data/Chests/DailyChestData.h"
#include "Tovrask.Bravadon.Views/BattlePass/BattlePassProgressUiView.h"
#include "Tovrask.Bravadon.Views/Rewards/RewardIconUiView.h"
#include "Tovrask.Bravadon.Views/Screens/ClosableStateUiView.h"

#include <QtQml/QQmlComponent>

namespace Tovrask::Bravadon::Views
{

// The base class of all battle pass popups. The warning before a late purchase uses it directly.
class BattlePassPopupStateUiView : public Tovrask::Bravadon::Views::ClosableStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnConfirmButtonClicked() { return confirmButton->OnClicked; }
    Event<>& OnConfirmButtonPressed() { return confirmButton->OnPressed; }

    CountdownTimerUiView& Timer() const { return Need(timer); }

protected:
    VIEW_PART(ButtonComponent, confirmButton)
    OPTIONAL_VIEW_PART(CountdownTimerUiView, timer)
};

class BattlePassPurchasePopupStateUiView : public Tovrask::Bravadon::Views::BattlePassPopupStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    BattlePassCatchUpBannerUiView& CatchUpBanner() const { return *catchUpBanner; }

    void Init(
        bool isPurchased, const std::string& buttonText, const std::string& value, const std::string& extraPoints);

private:
    HOST_PART(SceneObject, notPurchasedElements)
    HOST_PART(TextComponent, battlePassValueText)
    HOST_PART(TextComponent, extraPointsPerQuestText)
    VIEW_PART(BattlePassCatchUpBannerUiView, catchUpBanner)
};

class BattlePassUnlockTierPopupStateUiView : public Tovrask::Bravadon::Views::BattlePassPopupStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    void Init(const std::string& price, int tier, int maxTiers);
    void UpdateOfferPriceStyle(bool hasEnoughCurrency)
    {
        confirmButton->SetLook(hasEnoughCurrency ? ButtonComponent::Green : ButtonComponent::Grey);
    }

private:
    VIEW_PART(BattlePassMilestoneIconUiView, tierIcon)
};

class BattlePassChestPopupStateUiView : public Tovrask::Bravadon::Views::BattlePassPopupStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    void SetData(
        const Data::RewardIconViewData& chest, const Data::ChestOfferData& contents, const std::string& infoText);
    void SetButtonText(const std::string& text); // If the text is empty, there is no button.

private:
    HOST_PART(TextComponent, chestPopupTitleText)
    VIEW_PART(RewardIconUiView, mainIcon)
    HOST_PART(TextComponent, lowerRarityCardsText)
    HOST_PART(SceneObject, higherRarityCards)
    HOST_PART(TextComponent, higherRarityCardsText)
    HOST_PART(ImageComponent, rarityImage)
    HOST_PART(TextComponent, currencyAmountText)
    HOST_PART(TextComponent, chestInfoText)
};

class BattlePassUnclaimedRewardsPopupStateUiView : public Tovrask::Bravadon::Views::BattlePassPopupStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    void Init(bool isExpired, const std::string& title, const std::vector<Data::RewardIconViewData>& rewards);

private:
    HOST_PART(TextComponent, titleText)
    PART(QQmlComponent, rewardPrefab) // a RewardIconUiView
    PART(QQuickItem, rewardHolder)
    HOST_PART(TextComponent, moreRewardsText)
};

class BattlePassCatchUpPopupStateUiView : public Tovrask::Bravadon::Views::BattlePassPopupStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    void Init(const std::string& percentage, const std::string& description, const std::string& buttonText);

private:
    HOST_PART(TextComponent, percentageText)
    HOST_PART(TextComponent, descriptionText)
};

class BattlePassCatchUpBoosterPopupStateUiView : public Tovrask::Bravadon::Views::BattlePassPopupStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    // The current tier is only marked if the player has the premium pass. Without the pass, the bonus is only an offer.
    void Init(const std::vector<Data::BattlePassCatchUpTierViewData>& tiers, bool hasPass);

private:
    PART(QQuickItem, tiersPanel)
    PART(QQmlComponent, tierTextPrefab) // Each of these two prefabs contains one text.
    PART(QQmlComponent, currentTierTextPrefab)
};

}

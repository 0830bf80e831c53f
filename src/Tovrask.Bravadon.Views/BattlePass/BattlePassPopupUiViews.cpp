#include "Tovrask.Bravadon.Views/BattlePass/BattlePassPopupUiViews.h"

#include "Base/Format.h"
#include "Host.Qt/Bundles/LoadView.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

constexpr size_t MostRewardIcons = 8;

}

void BattlePassPurchasePopupStateUiView::Init(
    bool isPurchased, const std::string& buttonText, const std::string& value, const std::string& extraPoints)
{
    notPurchasedElements->SetActive(!isPurchased);
    confirmButton->SetText(buttonText);
    battlePassValueText->SetText(value);
    extraPointsPerQuestText->SetText(extraPoints);
}

void BattlePassUnlockTierPopupStateUiView::Init(const std::string& price, int tier, int maxTiers)
{
    confirmButton->SetText(price);
    tierIcon->SetTier(tier, tier >= maxTiers);
}

void BattlePassChestPopupStateUiView::SetData(
    const Data::RewardIconViewData& chest, const Data::ChestOfferData& contents, const std::string& infoText)
{
    chestPopupTitleText->SetText(chest.Name);
    mainIcon->Init(chest);
    lowerRarityCardsText->SetText(Format("{0}+", contents.CardsInChest));
    higherRarityCards->SetActive(!contents.ChestRarity.empty() && contents.CardsOfRarityInChest > 0 &&
                                 contents.GuarrentiedCardRarityId != Config::RaritiesCatalog::CommonRarity);
    higherRarityCardsText->SetText(
        Localizer::Instance().GetText("chest.cards_of_rarity", contents.ChestRarity, contents.CardsOfRarityInChest));
    ShowSprite(*rarityImage, contents.RarityIcon);
    currencyAmountText->SetText(Format("{0}+", contents.GoldCurrencyInChest));
    chestInfoText->SetText(infoText);
}

void BattlePassChestPopupStateUiView::SetButtonText(const std::string& text)
{
    confirmButton->SetText(text);
    confirmButton->SetActive(!text.empty());
}

void BattlePassUnclaimedRewardsPopupStateUiView::Init(
    bool isExpired, const std::string& title, const std::vector<Data::RewardIconViewData>& rewards)
{
    closeButton->SetActive(!isExpired);
    titleText->SetText(title);

    const size_t shown = std::min(rewards.size(), MostRewardIcons);
    // If there are too many rewards, the first ones are left out. The chests are at the end, so they stay visible.
    for (size_t i = rewards.size() - shown; i < rewards.size(); ++i)
        Host::LoadView<RewardIconUiView>(*rewardPrefab, *rewardHolder).Init(rewards[i]);
    moreRewardsText->SetActive(shown < rewards.size());
    moreRewardsText->SetText(
        Localizer::Instance().GetText("battle_pass.more_rewards", static_cast<int>(rewards.size() - shown)));
}

void BattlePassCatchUpPopupStateUiView::Init(
    const std::string& percentage, const std::string& description, const std::string& buttonText)
{
    percentageText->SetText(percentage);
    descriptionText->SetText(description);
    confirmButton->SetText(buttonText);
}

void BattlePassCatchUpBoosterPopupStateUiView::Init(
    const std::vector<Data::BattlePassCatchUpTierViewData>& tiers, bool hasPass)
{
    for (const Data::BattlePassCatchUpTierViewData& tier : tiers)
    {
        auto& row = Host::LoadView<Host::SceneObject>(
            *(tier.IsCurrentTier && hasPass ? currentTierTextPrefab : tierTextPrefab), *tiersPanel);
        row.FindAll<Host::TextComponent>().at(0)->SetText(tier.TierText);
    }
}

}

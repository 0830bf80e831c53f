#include "Tovrask.Bravadon.Views/Shop/ChestShopOfferUiView.h"

#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Views
{

void ChestContentsUiView::SetViewData(const ChestShopOfferViewData& chest)
{
    const Data::ChestOfferData& contents = chest.ChestOfferData;
    ShowSprite(*offerImage, chest.OfferSprite);
    goldInChest->SetText(Format("{0}+", contents.GoldCurrencyInChest));
    offerCardsInChest->SetText(Format("{0}+", contents.CardsInChest));
    offerCardOfRarityInChest->SetText(
        Localizer::Instance().GetText("chest.cards_of_rarity", contents.ChestRarity, contents.CardsOfRarityInChest));
    ShowSprite(*rarityImage, contents.RarityIcon);
    const bool promisesBetterCards =
        !contents.ChestRarity.empty() && contents.GuarrentiedCardRarityId != Config::RaritiesCatalog::CommonRarity;
    cardRarityHolder->SetActive(promisesBetterCards);
    glowColor = chest.GlowColor;
    Q_EMIT glowColorChanged();
}

void ChestShopOfferUiView::SetViewData(const ChestShopOfferViewData& chest, const std::string& price)
{
    SetUp(price, chest.LocalizedChestName);
    contents->SetViewData(chest);
    labelsUiView->SetUp(chest.Labels);
}

void ShopChestPopupStateUiView::SetData(const ChestShopOfferViewData& chest)
{
    SetTitle(chest.LocalizedChestName);
    contents->SetViewData(chest);
}

void ShopBattleChestUiView::SetViewData(const Data::ShopBattleChestData& chest, const AssetReference& sprite)
{
    using Mode = Data::ShopBattleChestMode;
    inProgressObject->SetActive(chest.ShopBattleChestMode == Mode::InProgress);
    claimableObject->SetActive(chest.ShopBattleChestMode == Mode::Claimable);
    cooldownObject->SetActive(chest.ShopBattleChestMode == Mode::Cooldown);
    progressText->SetText(chest.AmountText);
    ShowSprite(*chestImage, sprite);
    collectedPoints = chest.NumberActiveProgressCount;
    requiredPoints = collectedPoints + chest.NumberInactiveProgressCount;
    Q_EMIT changed();
}

}

#include "Tovrask.Bravadon.Views/SpecialOffers/TierPackUiView.h"

#include "Host.Qt/Bundles/LoadView.h"
#include "Tovrask.AssetBundles/ViewTemplate.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

void TierCellUiView::SetData(const TierCellData& cell)
{
    reward->Init(cell.Reward);
    offerText->SetText(cell.Reward.Name);
    if (cell.Vfx)
        cell.Vfx->Create(vfxHolder);

    // Coins, chests and random characters have no level. The level is below 1 until the player has the character.
    const bool hasLevel = cell.CharacterLevel.has_value();
    const int level = cell.CharacterLevel.value_or(0);
    newCharacterBadge->SetActive(hasLevel && level < 1);
    levelBadge->SetActive(level >= 1);
    characterLevel->SetText(std::to_string(level));
    ShowSprite(*levelBadge, cell.LevelBadgeSprite);
    ShowSprite(*originIcon, cell.OriginSprite);
    ShowSprite(*classIcon, cell.ClassSprite);
}

void TierPackRowUiView::AddCells(std::span<const TierCellData> cells)
{
    for (const TierCellData& cell : cells)
        Host::LoadView<TierCellUiView>(*cellPrefab, *cellHolder).SetData(cell);
    QMetaObject::invokeMethod(cellHolder, "forceLayout"); // gives the cells their places at once
}

void TierPackUiView::SetData(const TierViewBaseData& pack)
{
    SetUp(pack.Price, pack.LocalizedTierTitle);
    offerValueText->SetText(pack.LocalizedValueText);
    offerPurchasedLimitText->SetText(pack.PurchasesText);
    OfferButton().SetEnabled(!pack.IsSoldOut);

    const bool hasPicture = pack.BundleSprite.RuntimeKeyIsValid();
    showcase->SetActive(hasPicture);
    ShowSprite(*bundleImage, pack.BundleSprite);

    AddRows(pack);
    wideCoinsCell->SetActive(!pack.WideCoinsText.empty());
    wideCoinsText->SetText(pack.WideCoinsText);
    chestInfoButton->SetActive(std::ranges::any_of(pack.Cells, &TierCellData::IsChest));

    SetLook(pack);
}

void TierPackUiView::AddRows(const TierViewBaseData& pack)
{
    std::span<const TierCellData> remaining = pack.Cells;
    for (const int cellsPerRow : pack.AmountPerRow)
    {
        const size_t count = std::min(remaining.size(), static_cast<size_t>(cellsPerRow));
        if (count > 0)
            Host::LoadView<TierPackRowUiView>(*rowPrefab, *rowHolder).AddCells(remaining.first(count));
        remaining = remaining.subspan(count);
    }
    QMetaObject::invokeMethod(rowHolder, "forceLayout"); // The list that places this pack needs the new height.
}

void TierPackUiView::SetLook(const TierViewBaseData& pack)
{
    isSoldOut = pack.IsSoldOut; // If true, the template shows the pack in grey.
    // Without colors in the data, the colors of the template stay.
    if (pack.BackGroundColor)
        backgroundColor = ToQt(*pack.BackGroundColor);
    if (pack.PurchaseLimitBackgroundColor)
        limitColor = ToQt(*pack.PurchaseLimitBackgroundColor);
    Q_EMIT lookChanged();
}

}

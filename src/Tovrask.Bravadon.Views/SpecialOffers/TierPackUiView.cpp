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

    const int level = cell.CharacterLevel.value_or(0);
    const bool isNewCharacter = cell.CharacterLevel && level < 1;
    levelBadge->SetActive(level > 0);
    newCharacterBadge->SetActive(isNewCharacter);
    characterLevel->SetText(std::to_string(level));
    ShowSprite(*levelBadge, cell.LevelBadgeSprite);
    ShowSprite(*originIcon, cell.OriginSprite);
    ShowSprite(*classIcon, cell.ClassSprite);
}

void TierPackRowUiView::SetCells(std::span<const TierCellData> cells)
{
    for (const TierCellData& cell : cells)
        Host::LoadView<TierCellUiView>(*cellPrefab, *cellHolder).SetData(cell);
    QMetaObject::invokeMethod(cellHolder, "forceLayout");
}

void TierPackUiView::SetData(const TierViewBaseData& pack)
{
    SetUp(pack.Price, pack.LocalizedTierTitle);
    showcase->SetActive(pack.BundleSprite.RuntimeKeyIsValid());
    ShowSprite(*bundleImage, pack.BundleSprite);
    offerValueText->SetText(pack.LocalizedValueText);
    offerPurchasedLimitText->SetText(pack.PurchasesText);
    OfferButton().SetEnabled(!pack.IsSoldOut);
    chestInfoButton->SetActive(std::ranges::any_of(pack.Cells, &TierCellData::IsChest));
    AddRows(pack);
    wideCoinsCell->SetActive(!pack.WideCoinsText.empty());
    wideCoinsText->SetText(pack.WideCoinsText);
    SetColors(pack);
    isSoldOut = pack.IsSoldOut;
    Q_EMIT lookChanged();
}

void TierPackUiView::AddRows(const TierViewBaseData& pack)
{
    std::span<const TierCellData> left = pack.Cells;
    for (const int capacity : pack.AmountPerRow)
    {
        const size_t count = std::min(left.size(), static_cast<size_t>(capacity));
        if (count > 0)
            Host::LoadView<TierPackRowUiView>(*rowPrefab, *rowHolder).SetCells(left.first(count));
        left = left.subspan(count);
    }
    QMetaObject::invokeMethod(rowHolder, "forceLayout"); // The list that places this pack needs the new height.
}

void TierPackUiView::SetColors(const TierViewBaseData& pack)
{
    if (pack.BackGroundColor)
        backgroundColor = ToQt(*pack.BackGroundColor);
    if (pack.PurchaseLimitBackgroundColor)
        limitColor = ToQt(*pack.PurchaseLimitBackgroundColor);
}

}

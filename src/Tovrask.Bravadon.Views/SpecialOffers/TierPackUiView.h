#pragma once

#include "Tovrask.Bravadon.Views/Rewards/RewardIconUiView.h"
#include "Tovrask.Bravadon.Views/Shop/ShopOfferSectionCellUiView.h"

#include <QtQml/QQmlComponent>

namespace Tovrask::AssetBundles
{
class ViewTemplate;
}

namespace Tovrask::Bravadon::Views
{

// One reward of a pack.
struct TierCellData
{
    Data::RewardIconViewData Reward;
    const AssetBundles::ViewTemplate* Vfx = nullptr;
    bool IsChest = false;

    // The members below are only set for a champion or hero that is not drawn at random.
    std::optional<int> CharacterLevel; // below 1 for a new character
    AssetReference LevelBadgeSprite;
    AssetReference OriginSprite;
    AssetReference ClassSprite;
};

class TierCellUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    void SetData(const TierCellData& cell);

private:
    VIEW_PART(RewardIconUiView, reward)
    HOST_PART(TextComponent, offerText)
    HOST_PART(SceneObject, vfxHolder)
    HOST_PART(ImageComponent, levelBadge)
    HOST_PART(TextComponent, characterLevel)
    HOST_PART(SceneObject, newCharacterBadge)
    HOST_PART(ImageComponent, originIcon)
    HOST_PART(ImageComponent, classIcon)
};

// Rewards side by side.
class TierPackRowUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    void AddCells(std::span<const TierCellData> cells);

private:
    PART(QQmlComponent, cellPrefab) // a TierCellUiView
    PART(QQuickItem, cellHolder)
};

struct TierViewBaseData
{
    std::string LocalizedTierTitle;
    std::string Price;
    std::string LocalizedValueText;
    std::string PurchasesText;
    std::optional<Host::Color> BackGroundColor; // null for grey
    std::optional<Host::Color> PurchaseLimitBackgroundColor;
    AssetReference BundleSprite; // only for a pack that is alone on its page
    std::vector<TierCellData> Cells;
    std::vector<int> AmountPerRow; // the number of cells in each row; further cells are left out
    std::string WideCoinsText;     // the amount of gold, if gold has a row of its own; otherwise empty
    bool IsSoldOut = false;
};

// One of the packs of a bundle.
class TierPackUiView : public Tovrask::Bravadon::Views::ShopOfferBaseUiView
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QColor backgroundColor MEMBER backgroundColor NOTIFY lookChanged)
    Q_PROPERTY(QColor limitColor MEMBER limitColor NOTIFY lookChanged)
    Q_PROPERTY(bool isSoldOut MEMBER isSoldOut NOTIFY lookChanged)

public:
    Event<>& OnChestInfoButtonClicked() { return chestInfoButton->OnClicked; }

    void SetData(const TierViewBaseData& pack); // call only once

Q_SIGNALS:
    void lookChanged();

private:
    void AddRows(const TierViewBaseData& pack);
    void SetLook(const TierViewBaseData& pack);

    HOST_PART(SceneObject, showcase)
    HOST_PART(ImageComponent, bundleImage)
    HOST_PART(TextComponent, offerValueText)
    HOST_PART(TextComponent, offerPurchasedLimitText)
    VIEW_PART(ButtonComponent, chestInfoButton)
    PART(QQmlComponent, rowPrefab) // a TierPackRowUiView
    PART(QQuickItem, rowHolder)
    HOST_PART(SceneObject, wideCoinsCell)
    HOST_PART(TextComponent, wideCoinsText)
    QColor backgroundColor = Qt::gray;
    QColor limitColor = Qt::gray;
    bool isSoldOut = false;
};

}

#pragma once

#include "Tovrask.Bravadon.Views/Countdowns/CountdownTimerUiView.h"
#include "Tovrask.Bravadon.Views/Screens/ClosableStateUiView.h"
#include "Tovrask.Bravadon.Views/SpecialOffers/TierPackUiView.h"

namespace Tovrask::Bravadon::Views
{

struct OfferViewData
{
    std::string Title;
    std::string Price;      // for a bundle: the lowest price of the packs that are left, or "Sold out"
    std::string ValueLabel; // Empty for a bundle.
    AssetReference BundleSprite;
    const AssetBundles::ViewTemplate* BundleImagePrefab = nullptr;
    std::optional<Host::Color> BackgroundColor;
    std::vector<TierCellData> Rewards; // only for a starter pack
    bool HasTimer = false;
    bool IsSoldOut = false;
};

// Advertises a starter pack or a bundle, in the shop's list or in a popup.
class SpecialOfferUiView : public Tovrask::Bravadon::Views::ShopOfferBaseUiView
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QColor backgroundColor MEMBER backgroundColor NOTIFY backgroundColorChanged)

public:
    Event<>& OnChestInfoButtonClicked() { return chestInfoButton->OnClicked; }
    CountdownTimerUiView& OfferTimerUiView() const { return *offerTimerUiView; }

    void SetData(const OfferViewData& offer); // call only once

Q_SIGNALS:
    void backgroundColorChanged();

private:
    HOST_PART(ImageComponent, bundleImage)
    HOST_PART(SceneObject, bundleImageParent)
    HOST_PART(SceneObject, valueBadge)
    HOST_PART(TextComponent, valueText)
    VIEW_PART(TierPackRowUiView, rewards)
    VIEW_PART(ButtonComponent, chestInfoButton)
    VIEW_PART(CountdownTimerUiView, offerTimerUiView)
    QColor backgroundColor = Qt::gray;
};

class SpecialOfferPopupStateUiView : public Tovrask::Bravadon::Views::ClosableStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    SpecialOfferUiView& Offer() const { return *offer; }

private:
    VIEW_PART(SpecialOfferUiView, offer)
};

}

#pragma once

#include "Host.Qt/Scrolling/ScrollArea.h"
#include "Tovrask.Bravadon.Views/Screens/ClosableStateUiView.h"
#include "Tovrask.Bravadon.Views/Shop/OffersSeenDetector.h"
#include "Tovrask.Bravadon.Views/Shop/ShopOfferSectionCellUiView.h"

namespace Tovrask::AssetBundles
{
class ViewTemplate;
}

namespace Tovrask::Bravadon::Data
{
struct IShopOfferData;
}

namespace Tovrask::Bravadon::Views
{

using ShopOffersSeenDetectorComponent = OffersSeenDetector<std::shared_ptr<const Data::IShopOfferData>>;

// The offers of a shop, one below the other or in rows. There are only a few, so each offer keeps its cell while the
// list scrolls.
class ShopListUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    ShopOffersSeenDetectorComponent SeenDetector;

    Host::ScrollArea& ScrollView() const { return *scrollView; }
    const std::vector<ShopOfferSectionCellUiView*>& Cells() const { return cells; }

    ShopOfferSectionCellUiView& AddCell(const AssetBundles::ViewTemplate& cellTemplate);
    void RemoveCell(ShopOfferSectionCellUiView& cell);
    void Arrange(); // Must be called after cells were added, removed or changed. Keeps the scroll position.
    void ScrollToBottom() { scrollView->SetPosition(scrollView->LastPosition()); }

protected:
    void OnCreated() override;

private:
    void SetWidths(std::span<ShopOfferSectionCellUiView* const> group, int maxCellsPerRow);

    HOST_PART(ScrollArea, scrollView)
    PART(QQuickItem, cellHolder) // a Flow
    std::vector<ShopOfferSectionCellUiView*> cells;
};

// A page of the shop. It is either a tab or a popup over another screen.
class ShopStateUiView : public Tovrask::Bravadon::Views::ClosableStateUiView
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isPopup MEMBER isPopup NOTIFY isPopupChanged) // Popups have a close button and no navigation bar.

public:
    ShopListUiView& OfferList() const { return *offerList; }

    void SetPopupMode(bool changed);
    void SetTitle(const std::string& title) { titleText->SetText(title); } // The title is visible only in popups.

Q_SIGNALS:
    void isPopupChanged();

private:
    HOST_PART(TextComponent, titleText)
    VIEW_PART(ShopListUiView, offerList)
    bool isPopup = false;
};

}

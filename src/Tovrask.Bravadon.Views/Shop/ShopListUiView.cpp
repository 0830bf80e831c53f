#include "Tovrask.Bravadon.Views/Shop/ShopListUiView.h"

#include "Tovrask.AssetBundles/ViewTemplate.h"

namespace Tovrask::Bravadon::Views
{

ShopOfferSectionCellUiView& ShopListUiView::AddCell(const AssetBundles::ViewTemplate& cellTemplate)
{
    // A template can only be placed in a SceneObject. The cell holder is a plain QML item.
    ShopOfferSectionCellUiView& cell = *As<ShopOfferSectionCellUiView>(&cellTemplate.Create(this));
    cell.MoveTo(*cellHolder, Host::Placement::KeepLocal);
    cells.push_back(&cell);
    return cell;
}

void ShopListUiView::RemoveCell(ShopOfferSectionCellUiView& cell)
{
    std::erase(cells, &cell);
    cell.Destroy();
}

void ShopListUiView::Arrange()
{
    // Only neighbours with the same number of cells per row share their rows.
    for (auto first = cells.begin(); first != cells.end();)
    {
        const auto end = std::find_if(
            first, cells.end(), [&](auto* cell) { return cell->CellsPerRow() != (*first)->CellsPerRow(); });
        ShareRows({first, end});
        first = end;
    }
    QMetaObject::invokeMethod(cellHolder, "forceLayout"); // The next line needs the new height.
    scrollView->SetPosition(scrollView->Position());      // The list may now end before this position.
}

void ShopListUiView::OnCreated()
{
    SceneObject::OnCreated();
    scrollView->OnMoved.Add([this] { SeenDetector.HandleScroll(); });
    connect(cellHolder, &QQuickItem::widthChanged, this, &ShopListUiView::Arrange); // The window size may change.
}

// Leaves no gap in any row. With three cells per row, five cells become a row of two wider cells and a row of three.
void ShopListUiView::ShareRows(std::span<ShopOfferSectionCellUiView* const> neighbours)
{
    const double spacing = cellHolder->property("spacing").toDouble();
    const size_t perRow = static_cast<size_t>(std::max(1, neighbours.front()->CellsPerRow()));
    for (size_t rows = (neighbours.size() + perRow - 1) / perRow; rows > 0; --rows)
    {
        const size_t count = neighbours.size() / rows;
        for (ShopOfferSectionCellUiView* cell : neighbours.first(count))
            cell->setWidth(std::floor((cellHolder->width() + spacing) / static_cast<double>(count) - spacing));
        neighbours = neighbours.subspan(count);
    }
}

void ShopStateUiView::SetPopupMode(bool changed)
{
    isPopup = changed;
    Q_EMIT isPopupChanged();
}

}

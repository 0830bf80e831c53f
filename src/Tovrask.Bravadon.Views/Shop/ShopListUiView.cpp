#include "Tovrask.Bravadon.Views/Shop/ShopListUiView.h"

#include "Tovrask.AssetBundles/ViewTemplate.h"

namespace Tovrask::Bravadon::Views
{

ShopOfferSectionCellUiView& ShopListUiView::AddCell(const AssetBundles::ViewTemplate& cellTemplate)
{
    // Create() needs a SceneObject as the parent. The cell holder is a plain QML item, so the cell moves there
    // afterwards.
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
    // A group consists of neighbours with the same number of cells per row. Each group begins in a new row.
    for (auto groupStart = cells.begin(); groupStart != cells.end();)
    {
        const int cellsPerRow = (*groupStart)->CellsPerRow();
        const auto groupEnd = std::find_if(groupStart, cells.end(),
            [cellsPerRow](const ShopOfferSectionCellUiView* cell) { return cell->CellsPerRow() != cellsPerRow; });
        SetWidths({groupStart, groupEnd}, cellsPerRow);
        groupStart = groupEnd;
    }
    QMetaObject::invokeMethod(cellHolder, "forceLayout"); // The next line needs the new height.
    scrollView->SetPosition(scrollView->Position());      // If the list now ends before this position, it scrolls back.
}

void ShopListUiView::OnCreated()
{
    SceneObject::OnCreated();
    scrollView->OnMoved.Add([this] { SeenDetector.HandleScroll(); });
    connect(cellHolder, &QQuickItem::widthChanged, this, &ShopListUiView::Arrange); // The window size may change.
}

// The cells fill each row completely. For example, with at most three cells per row, five cells become a row of two
// wider cells and a row of three.
void ShopListUiView::SetWidths(std::span<ShopOfferSectionCellUiView* const> group, int maxCellsPerRow)
{
    const double spacing = cellHolder->property("spacing").toDouble();
    const size_t limit = static_cast<size_t>(maxCellsPerRow);
    const size_t rowCount = (group.size() + limit - 1) / limit; // rounded up
    std::span<ShopOfferSectionCellUiView* const> remaining = group;
    for (size_t remainingRows = rowCount; remainingRows > 0; --remainingRows)
    {
        const size_t cellsInRow = remaining.size() / remainingRows;
        const double widthWithSpacing = (cellHolder->width() + spacing) / static_cast<double>(cellsInRow);
        for (ShopOfferSectionCellUiView* cell : remaining.first(cellsInRow))
            cell->setWidth(std::floor(widthWithSpacing - spacing));
        remaining = remaining.subspan(cellsInRow);
    }
}

void ShopStateUiView::SetPopupMode(bool changed)
{
    isPopup = changed;
    Q_EMIT isPopupChanged();
}

}

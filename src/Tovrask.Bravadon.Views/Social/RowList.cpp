#include "Tovrask.Bravadon.Views/Social/RowList.h"

namespace Tovrask::Bravadon::Views
{

void RowList::SetRows(Rows changed)
{
    bindings.clear(); // The cells no longer show the old rows.
    rows = std::move(changed);
    SetDataSource(this);
}

void RowList::SetRowsFromStart(Rows changed)
{
    StopScrolling();
    SetPosition(0);
    SetRows(std::move(changed));
}

Host::SceneObject& RowList::GetCellView(ScrollList& list, int dataIndex)
{
    const Row& row = At(rows, dataIndex);
    auto& cell = list.TakeCell<SceneObject>(Need(row.Template->Cell));
    const double size = row.Template->CellSize;
    cell.setSize(IsVertical() ? QSizeF(width(), size) : QSizeF(size, height()));
    bindings.erase(&cell); // The cell may have shown another row before.
    row.Fill(cell, bindings[&cell]);
    return cell;
}

}

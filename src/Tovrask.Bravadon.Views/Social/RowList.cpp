#include "Tovrask.Bravadon.Views/Social/RowList.h"

namespace Tovrask::Bravadon::Views
{

void RowList::SetRows(Rows newRows)
{
    bindings.clear(); // Buttons no longer call the handlers of the old rows.
    rows = std::move(newRows);
    SetDataSource(this); // also fills the visible cells again
}

void RowList::SetRowsFromStart(Rows newRows)
{
    SetPosition(0);
    SetRows(std::move(newRows));
}

// The first parameter is not needed, because this list is its own data source.
Host::SceneObject& RowList::GetCellView(ScrollList&, int dataIndex)
{
    const Row& row = At(rows, dataIndex);
    auto& cell = TakeCell<SceneObject>(Need(row.Template->Cell));
    const double size = row.Template->CellSize;
    cell.setSize(IsVertical() ? QSizeF(width(), size) : QSizeF(size, height()));
    bindings.erase(&cell); // removes the handlers of the row that the cell has shown before
    RowBinding& newBinding = bindings[&cell];
    row.Fill(cell, newBinding);
    return cell;
}

}

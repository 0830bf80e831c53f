#include "Tovrask.Bravadon.Views/Armies/ArmyDeckUiView.h"

#include "Host.Qt/Bundles/LoadView.h"

namespace Tovrask::Bravadon::Views
{

void ArmyDeckUiView::Reload(const std::vector<ArmyDeckCellData>& data)
{
    // The size of `data` never changes, so no cell is ever left over.
    while (cells.size() < data.size())
    {
        auto& cell = Host::LoadView<ArmyDeckCellUiView>(*cellPrefab, *cellsHolder);
        cell.OnClicked().Add([this, index = static_cast<int>(cells.size())] { OnCellClicked.Raise(index); });
        cells.push_back(&cell);
    }
    for (size_t i = 0; i < data.size(); ++i)
        cells[i]->SetData(data[i]);
}

void ArmyDeckUiView::PlayLockedTooltip(int index)
{
    for (ArmyDeckCellUiView* cell : cells)
        cell->StopLockedTooltip();
    At(cells, index)->PlayLockedTooltip();
}

}

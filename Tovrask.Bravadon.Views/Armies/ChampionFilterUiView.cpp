#include "Tovrask.Bravadon.Views/Armies/ChampionFilterUiView.h"

#include "Host.Qt/Bundles/LoadView.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

void ChampionFilterCellUiView::SetData(const ChampionFilterCellData& data)
{
    ShowSprite(*icon, data.CellSprite);
    selectedBackground->SetActive(data.Selected == true);
    setOpacity(data.Selected == false ? 0.3 : 1);
}

void ChampionFilterUiView::OnCreated() { drawer->SetActive(false); }

void ChampionFilterUiView::SetFiltersOpen(bool areOpen)
{
    drawer->SetActive(areOpen);
    if (areOpen)
        openTimeline->PlayFromStart();
}

void ChampionFilterUiView::SetFiltersButtonSprite(bool isFilteringNow)
{
    isFiltering = isFilteringNow;
    Q_EMIT isFilteringChanged();
}

// A row has the same cells for as long as the screen is there.
void ChampionFilterUiView::Show(const std::vector<ChampionFilterCellData>& data, Cells& cells, QQuickItem& row)
{
    while (cells.size() < data.size())
    {
        auto& cell = Host::LoadView<ChampionFilterCellUiView>(*cellPrefab, row);
        cell.OnClicked().Add([this, guid = data[cells.size()].FilterSpecificationGuid] { OnCellClicked.Raise(guid); });
        cells.push_back(&cell);
    }
    for (size_t i = 0; i < data.size(); ++i)
        cells[i]->SetData(data[i]);
}

}

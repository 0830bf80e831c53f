#include "Tovrask.Bravadon.Views/Armies/ChampionFilterUiView.h"

#include "Host.Qt/Bundles/LoadView.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

void ChampionFilterCellUiView::SetData(const ChampionFilterCellData& data)
{
    ShowSprite(*icon, data.CellSprite);
    // Selected is null if no filter is active. The cell is then neither marked nor faded.
    selectedBackground->SetActive(data.Selected == true);
    setOpacity(data.Selected == false ? 0.2 : 1);
}

void ChampionFilterUiView::OnCreated()
{
    drawer->SetActive(false);
    closeTimeline->MustHave().End();
    closeSubscription = closeTimeline->OnStopped.Subscribe(
        [this]
        {
            if (isOpen) // The player has opened the drawer again before it was closed.
                return;
            drawer->SetActive(false);
            OnFilterClosed.Raise();
        });
}

void ChampionFilterUiView::SetFiltersOpen(bool areOpen)
{
    isOpen = areOpen;
    Q_EMIT stateChanged();
    drawer->SetActive(true); // The drawer stays visible until closeTimeline ends.
    if (areOpen)
    {
        closeTimeline->TryStop();
        openTimeline->PlayFromStart();
    }
    else
    {
        openTimeline->TryStop();
        closeTimeline->PlayFromStart();
    }
}

void ChampionFilterUiView::SetFilteringMark(bool isFilteringNow)
{
    isFiltering = isFilteringNow;
    Q_EMIT stateChanged();
}

// The data only grows at its end, so each cell keeps its filter.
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

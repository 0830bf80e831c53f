#include "Tovrask.Bravadon.Views/HallOfFame/HallOfFameStateUiView.h"

#include "Host.Qt/Bundles/LoadView.h"

namespace Tovrask::Bravadon::Views
{

void HallOfFameSeasonEntryUiView::Setup(const Data::HallOfFameSeasonEntryViewData& entry)
{
    data = entry;
    Q_EMIT entryChanged();

    winnerName->SetText(entry.Name);
    details->SetText(entry.Details);
    score->SetText(std::to_string(entry.Score));
    crestUiView->SetActive(entry.CrestData.has_value());
    if (entry.CrestData)
        crestUiView->Setup(*entry.CrestData);
    playerUiView->SetActive(entry.PlayerViewData.has_value());
    if (entry.PlayerViewData)
        playerUiView->RefreshAvatar(*entry.PlayerViewData);
}

void HallOfFameSeasonUiView::SetData(const Data::HallOfFameSeasonViewData& season)
{
    seasonTitle->SetText(season.Title);
    // When the player scrolls, this view is used again for another season. Some entries may already exist.
    while (entries.size() < season.Entries.size())
    {
        auto* entry = entries.emplace_back(&Host::LoadView<HallOfFameSeasonEntryUiView>(*entryPrefab, *entriesHolder));
        entry->OnEntryClicked().Add([this, entry] { OnEntryClicked(entry->Data()); });
    }
    for (size_t index = 0; index < entries.size(); index++)
    {
        const bool isNeeded = index < season.Entries.size();
        entries[index]->SetActive(isNeeded);
        if (isNeeded)
            entries[index]->Setup(season.Entries[index]);
    }
}

void HallOfFameStateUiView::SetType(Data::HallOfFameType type)
{
    useGuildFlavour = type == Data::HallOfFameType::Guilds;
    Q_EMIT flavourChanged();
}

void HallOfFameStateUiView::SetSeasons(std::vector<Data::HallOfFameSeasonViewData> newSeasons)
{
    seasons = std::move(newSeasons);
    emptyListIndicator->SetActive(seasons.empty());
    scroller->SetDataSource(this);
}

double HallOfFameStateUiView::GetCellViewSize(int dataIndex) const
{
    return baseCellSize + entrySize * static_cast<double>(At(seasons, dataIndex).Entries.size());
}

Host::SceneObject& HallOfFameStateUiView::GetCellView(Host::ScrollList& list, int dataIndex)
{
    auto& season = list.TakeCell<HallOfFameSeasonUiView>(*seasonPrefab);
    season.OnEntryClicked = [this](const auto& entry) { SeasonEntryClicked.Raise(entry); };
    season.setHeight(GetCellViewSize(dataIndex));
    season.SetData(At(seasons, dataIndex));
    return season;
}

}

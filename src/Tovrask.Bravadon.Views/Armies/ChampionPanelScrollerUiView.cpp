#include "Tovrask.Bravadon.Views/Armies/ChampionPanelScrollerUiView.h"

namespace Tovrask::Bravadon::Views
{

void ChampionPanelScrollerUiView::ReloadData(std::vector<Data::ChampionPanelCardData> newCards)
{
    cards = std::move(newCards);
    SetDataSource(this);
}

int ChampionPanelScrollerUiView::GetNumberOfCells() const
{
    return static_cast<int>((cards.size() + CardsInCell - 1) / CardsInCell);
}

Host::SceneObject& ChampionPanelScrollerUiView::GetCellView(ScrollList&, int dataIndex)
{
    auto& cell = TakeCell<ChampionPanelCellUiView>(*cellPrefab);
    if (!createdCells.contains(&cell)) // A reused cell already has its listeners.
    {
        createdCells.insert(&cell);
        for (ChampionCardUiView* card : cell.GetChampionCards())
            ListenTo(*card);
    }

    size_t index = static_cast<size_t>(dataIndex) * CardsInCell;
    for (ChampionCardUiView* card : cell.GetChampionCards())
    {
        const bool hasChampion = index < cards.size(); // false for the last card if the number of champions is odd
        card->SetActive(hasChampion);
        if (hasChampion)
            card->SetData(cards[index]);
        ++index;
    }
    return cell;
}

void ChampionPanelScrollerUiView::ListenTo(ChampionCardUiView& card)
{
    card.OnSingleClicked.Add([this](ChampionCardUiView& tapped) { OnChampionSingleClicked.Raise(tapped); });
    card.OnDoubleClicked.Add([this](ChampionCardUiView& tapped) { OnChampionDoubleClicked.Raise(tapped); });
    card.OnBeginDragged.Add([this](ChampionCardUiView& dragged, const Host::PointerDrag& drag)
        { OnChampionBeginDrag.Raise(dragged, drag); });
    card.OnDrag.Add([this](const Host::PointerDrag& drag) { OnChampionDrag.Raise(drag); });
    card.OnEndDrag.Add([this](const Host::PointerDrag& drag) { OnChampionEndDrag.Raise(drag); });
}

std::optional<size_t> ChampionPanelScrollerUiView::FindIndex(std::string_view championId) const
{
    for (size_t i = 0; i < cards.size(); ++i)
    {
        if (cards[i].ChampionPanelData.ChampionId() == championId)
            return i;
    }
    return {};
}

void ChampionPanelScrollerUiView::UpdateChampionData(const Data::ChampionPanelCardData& changed)
{
    const std::string& championId = changed.ChampionPanelData.ChampionId();
    const std::optional<size_t> index = FindIndex(championId);
    if (!index) // The champion has no card in this panel.
        return;

    cards[*index] = changed;
    if (ChampionCardUiView* card = GetChampionCard(championId))
        card->SetData(changed);
}

ChampionCardUiView* ChampionPanelScrollerUiView::GetChampionCard(std::string_view championId)
{
    for (const ChampionPanelCellUiView* cell : VisibleCells<ChampionPanelCellUiView>())
    {
        for (ChampionCardUiView* card : cell->GetChampionCards())
        {
            if (card->IsActive() && card->ChampionId() == championId)
                return card;
        }
    }
    return nullptr;
}

void ChampionPanelScrollerUiView::ScrollToChampion(std::string_view championId, std::function<void()> onScrolled)
{
    const std::optional<size_t> index = FindIndex(championId);
    if (!index)
        return;

    // Scrolls until the middle of the champion's cell lies in the middle of the panel.
    JumpToDataIndex(static_cast<int>(*index / CardsInCell), /*pointOfWindow=*/0.5, /*pointOfCell=*/0.5,
        championScrollTweenTime, std::move(onScrolled));
}

}

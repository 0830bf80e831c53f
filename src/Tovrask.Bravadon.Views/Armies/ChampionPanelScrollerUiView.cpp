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
    const bool isNew = knownCells.insert(&cell).second;
    if (isNew) // A reused cell already has its listeners.
    {
        for (ChampionCardUiView* card : cell.GetChampionCards())
            ListenTo(*card);
    }

    size_t index = static_cast<size_t>(dataIndex) * CardsInCell;
    for (ChampionCardUiView* card : cell.GetChampionCards())
    {
        card->SetActive(index < cards.size());
        if (index < cards.size())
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

// Returns the number of cards if the champion has no card.
size_t ChampionPanelScrollerUiView::IndexOf(std::string_view championId) const
{
    const auto found = std::ranges::find(
        cards, championId, [](const Data::ChampionPanelCardData& card) { return card.ChampionPanelData.ChampionId(); });
    return static_cast<size_t>(found - cards.begin());
}

void ChampionPanelScrollerUiView::UpdateChampionData(const Data::ChampionPanelCardData& changed)
{
    const std::string& championId = changed.ChampionPanelData.ChampionId();
    const size_t index = IndexOf(championId);
    if (index == cards.size())
        return; // The champion has no card in this panel.

    cards[index] = changed;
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
    constexpr double Middle = 0.5;
    const size_t index = IndexOf(championId);
    if (index < cards.size())
        JumpToDataIndex(
            static_cast<int>(index / CardsInCell), Middle, Middle, championScrollTweenTime, std::move(onScrolled));
}

}

#pragma once

#include "Host.Qt/Scrolling/ScrollList.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterViewData.h"
#include "Tovrask.Bravadon.Views/Armies/ChampionCardUiView.h"

#include <QtQml/QQmlComponent>

#include <set>

namespace Tovrask::Bravadon::Views
{

// Two cards side by side.
class ChampionPanelCellUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    const std::vector<ChampionCardUiView*>& GetChampionCards() const { return cards; }

protected:
    void OnCreated() override { cards = FindAll<ChampionCardUiView>(); }

private:
    std::vector<ChampionCardUiView*> cards;
};

// The cards of the panel in a row, two in each cell.
class ChampionPanelScrollerUiView : public Host::ScrollList, public Host::ScrollList::IDataSource
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double cellViewSize MEMBER cellViewSize)
    Q_PROPERTY(double championScrollTweenTime MEMBER championScrollTweenTime) // seconds

public:
    static constexpr size_t CardsInCell = 2;

    using ScrollList::ScrollList;

    Event<ChampionCardUiView&> OnChampionSingleClicked;
    Event<ChampionCardUiView&> OnChampionDoubleClicked;
    Event<ChampionCardUiView&, Host::PointerDrag> OnChampionBeginDrag;
    Event<Host::PointerDrag> OnChampionDrag;
    Event<Host::PointerDrag> OnChampionEndDrag;

    void ReloadData(std::vector<Data::ChampionPanelCardData> newCards);
    void UpdateChampionData(const Data::ChampionPanelCardData& changed); // Ignores champions that are not in the panel.

    ChampionCardUiView* GetChampionCard(std::string_view championId); // null if the card is not visible
    void ScrollToChampion(std::string_view championId, std::function<void()> onScrolled);
    void ScrollBack(double position) { GlideTo(position, championScrollTweenTime); }

    int GetNumberOfCells() const override;
    double GetCellViewSize(int) const override { return cellViewSize; }
    Host::SceneObject& GetCellView(ScrollList& list, int dataIndex) override;

private:
    std::optional<size_t> FindIndex(std::string_view championId) const;
    void ListenTo(ChampionCardUiView& card);

    PART(QQmlComponent, cellPrefab) // a ChampionPanelCellUiView
    double cellViewSize = 250;
    double championScrollTweenTime = 0.25;
    std::vector<Data::ChampionPanelCardData> cards;
    std::set<const ChampionPanelCellUiView*> createdCells; // cells with listeners; scrolling reuses them
};

}

#include "Tovrask.Bravadon.Views/Events/EventsStateUiView.h"

#include "Tovrask.AssetBundles/ViewTemplate.h"
#include "Tovrask.Bravadon.Views/Events/EventCreativeView.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

constexpr double CellHeight = 450;
constexpr double TallestCell = 500;
constexpr double UnlockScaleAnimationDelay = 0.4; // seconds between the start of one card's animation and the next

}

void EventBaseCellUiView::SetUp(const EventsViewData& data)
{
    eventTitle->SetText(QString::fromStdString(data.EventName).toUpper().toStdString());
    eventBottomStatus->SetText(data.BottomStatusText);
    badgeText->SetText(data.BadgeText);
    additionalText->SetText(data.AdditionalText);
    availability = data.Availability;
    badgeGradientIndex = data.BadgeGradientIndex;
    Q_EMIT lookChanged();

    if (shownCreative != data.EventCreativeBackground)
    {
        shownCreative = data.EventCreativeBackground;
        if (creative)
            creative->Destroy();
        creative = As<EventCreativeView>(&shownCreative->Create(eventsCreativeHolder));
    }
    creative->SetEnabledLook(availability != Locked);
}

void EventsStateUiView::ReloadData(int numberOfEvents)
{
    numberOfCells = numberOfEvents;
    scroller->SetDataSource(this);
    scroller->SetPosition(0);
}

EventBaseCellUiView* EventsStateUiView::GetCellByIndex(int cellIndex) const
{
    for (EventBaseCellUiView* cell : scroller->VisibleCells<EventBaseCellUiView>())
        if (cell->positionInScroller == cellIndex)
            return cell;

    return nullptr;
}

void EventsStateUiView::PlayUnlockEventSequence(const std::vector<EventBaseCellUiView*>& highlightedCells)
{
    for (size_t i = 0; i < highlightedCells.size(); ++i)
        highlightedCells[i]->unlockScaleTimeline->PlayFromStartWithDelay(
            static_cast<double>(i) * UnlockScaleAnimationDelay);
}

// Three cards fill the screen of a tall phone.
double EventsStateUiView::GetCellViewSize(int) const
{
    return std::clamp(scroller->height() / 3 - 14, CellHeight, TallestCell);
}

Host::SceneObject& EventsStateUiView::GetCellView(Host::ScrollList& list, int dataIndex)
{
    auto& cell = list.TakeCell<EventBaseCellUiView>(*eventCell);
    cell.setHeight(GetCellViewSize(dataIndex));
    cell.positionInScroller = dataIndex;
    cell.click = cell.invisibleButton->OnClicked.Subscribe([this, dataIndex] { OnCellClicked.Raise(dataIndex); });
    OnCellLoad.Raise(&cell, dataIndex);
    return cell;
}

}

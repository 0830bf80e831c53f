#pragma once

#include "Host.Qt/Scrolling/ScrollList.h"
#include "Host.Qt/Text/TextComponent.h"
#include "Host.Qt/Timelines/Director.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Countdowns/CountdownTimerUiView.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"

#include <QQmlComponent>

namespace Tovrask::AssetBundles
{
class ViewTemplate;
}

namespace Tovrask::Bravadon::Views
{

class EventCreativeView;
struct EventsViewData;

// The card of one event.
class EventBaseCellUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Availability availability MEMBER availability NOTIFY lookChanged)
    Q_PROPERTY(int badgeGradientIndex MEMBER badgeGradientIndex NOTIFY lookChanged)

public:
    enum Availability
    {
        Active,
        InProgress,
        Upcoming,
        Completed,
        Locked
    };
    Q_ENUM(Availability)

    using SceneObject::SceneObject;

    void SetUp(const EventsViewData& data);
    CountdownTimerUiView& EventTimerUiView() const { return *eventTimerUiView; }
    void PlayLockedAnimation() { lockedTimeline->PlayFromStart(); }
    void PlayUnlockHighlightTimeline() { unlockHighlightTimeline->PlayFromStart(); }

Q_SIGNALS:
    void lookChanged();

private:
    friend class EventsStateUiView;

    HOST_PART(TextComponent, eventTitle)
    HOST_PART(TextComponent, eventBottomStatus)
    HOST_PART(TextComponent, badgeText)
    HOST_PART(TextComponent, additionalText)
    HOST_PART(SceneObject, eventsCreativeHolder)
    VIEW_PART(CountdownTimerUiView, eventTimerUiView)
    VIEW_PART(ButtonComponent, invisibleButton)
    HOST_PART(Director, lockedTimeline)
    HOST_PART(Director, unlockHighlightTimeline)
    HOST_PART(Director, unlockScaleTimeline)

    Availability availability = Locked;
    int badgeGradientIndex = 0;
    int positionInScroller = 0;
    const AssetBundles::ViewTemplate* shownCreative = nullptr;
    EventCreativeView* creative = nullptr;
    Subscription click;
};

struct EventsViewData
{
    std::string EventName;
    std::string BottomStatusText;
    std::string BadgeText;
    std::string AdditionalText; // may be empty
    int BadgeGradientIndex = 0;
    EventBaseCellUiView::Availability Availability{};
    const AssetBundles::ViewTemplate* EventCreativeBackground = nullptr;
};

class EventsStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView, private Host::ScrollList::IDataSource
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<EventBaseCellUiView*, int> OnCellLoad; // Raised again when a card is reused for another event.
    Event<int> OnCellClicked;

    void ReloadData(int numberOfEvents);
    EventBaseCellUiView* GetCellByIndex(int cellIndex) const; // null while the card is not visible
    void PlayUnlockEventSequence(const std::vector<EventBaseCellUiView*>& highlightedCells);

private:
    int GetNumberOfCells() const override { return numberOfCells; }
    double GetCellViewSize(int) const override;
    SceneObject& GetCellView(Host::ScrollList& list, int dataIndex) override;

    HOST_PART(ScrollList, scroller)
    PART(QQmlComponent, eventCell) // an EventBaseCellUiView

    int numberOfCells = 0;
};

}

#pragma once

#include "Host.Qt/Scrolling/ScrollArea.h"
#include "Tovrask.Bravadon.Timeline/SequenceListTrack.h"
#include "Tovrask.Bravadon.Views/Tournaments/LeaderboardRowUiView.h"

namespace Tovrask::Bravadon::Views
{

// All players of a tournament, one below the other. The timelines of the rows are collected in lists. The screen's
// timelines play these lists.
class ScrollableLeaderboardUiView : public Host::ScrollArea
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double rowHeight MEMBER rowHeight)
    Q_PROPERTY(double sweep READ Sweep WRITE SetSweep) // scroll position for timelines: 0 is the top, 1 is the bottom

public:
    explicit ScrollableLeaderboardUiView(QQuickItem* parent = nullptr);

    Base::Event<std::string> OnCellClicked; // with the social id of the player in the cell
    Base::Event<> OnDamageDetailsClicked;   // raised to open the statistics of the last battle

    void Initialize(const Data::LeaderboardViewData& data);
    const std::vector<LeaderboardRowUiView*>& LeaderboardRows() const { return rows; }
    LeaderboardRowUiView* PlayerRow() const { return playerRow; } // the row of the current player

    void EnableScrolling(bool isEnabled) { isScrollingEnabled = isEnabled; } // By default, the player cannot scroll.
    void HandleBeginDrag(const Host::PointerDrag& drag) override;
    void HandleDrag(const Host::PointerDrag& drag) override;
    void HandleEndDrag(const Host::PointerDrag& drag) override;

protected:
    void wheelEvent(QWheelEvent* event) override;

private:
    LeaderboardRowUiView& AddRow(
        const Data::LeaderboardPlayerViewData& player, int place, const AssetBundles::ViewTemplate& rowTemplate);
    void MarkOpponents(const std::vector<Data::LeaderboardPlayerViewData>& players,
        const std::vector<LeaderboardRowUiView*>& rowsByPlayer);
    void InitializeTimelineSequenceLists();
    double Sweep() const { return LastPosition() > 0 ? Position() / LastPosition() : 0; }
    void SetSweep(double share) { SetPosition(share * LastPosition()); }

    bool isScrollingEnabled = false;
    bool isDragged = false;
    double rowHeight = 112;
    PART(Tovrask::Bravadon::Timeline::TimelineSequenceListComponent, moveInTimelineSequenceList)
    PART(Tovrask::Bravadon::Timeline::TimelineSequenceListComponent, roundResultTimelineSequenceList)
    PART(Tovrask::Bravadon::Timeline::TimelineSequenceListComponent, searchingTimelineSequenceList)
    PART(Tovrask::Bravadon::Timeline::TimelineSequenceListComponent, fightTimelineSequenceList)
    std::vector<LeaderboardRowUiView*> rows; // sorted by the places before the round
    LeaderboardRowUiView* playerRow = nullptr;
    Subscriptions subscriptions;
};

}

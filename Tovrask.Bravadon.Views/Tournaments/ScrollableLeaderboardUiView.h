#pragma once

#include "Host.Qt/Scrolling/ScrollArea.h"
#include "Tovrask.Bravadon.Timeline/SequenceListTrack.h"
#include "Tovrask.Bravadon.Views/Tournaments/LeaderboardRowUiView.h"

#include <QtQml/QQmlComponent>

namespace Tovrask::Bravadon::Views
{

// All players of a tournament, one below the other. The screen's timelines play the lists of the rows' timelines.
class ScrollableLeaderboardUiView : public Host::ScrollArea
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double rowHeight MEMBER rowHeight)

public:
    explicit ScrollableLeaderboardUiView(QQuickItem* parent = nullptr);

    Base::Event<> OnDamageDetailsClicked; // Asks for the statistics of the last battle.

    void Initialize(const Data::LeaderboardViewData& data);
    const std::vector<LeaderboardRowUiView*>& LeaderboardRows() const { return rows; }

private:
    void InitializeTimelineSequenceLists();

    PART(QQmlComponent, leaderboardRowUiView) // a LeaderboardRowUiView
    double rowHeight = 112;
    PART(Tovrask::Bravadon::Timeline::TimelineSequenceListComponent, moveInTimelineSequenceList)
    PART(Tovrask::Bravadon::Timeline::TimelineSequenceListComponent, roundResultTimelineSequenceList)
    PART(Tovrask::Bravadon::Timeline::TimelineSequenceListComponent, searchingTimelineSequenceList)
    PART(Tovrask::Bravadon::Timeline::TimelineSequenceListComponent, fightTimelineSequenceList)
    std::vector<LeaderboardRowUiView*> rows; // by their place before the round
    Subscriptions clicks;
};

}

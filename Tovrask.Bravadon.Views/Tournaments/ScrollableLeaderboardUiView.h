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
    Q_PROPERTY(QQmlComponent* leaderboardRowUiView MEMBER leaderboardRowUiView REQUIRED) // a LeaderboardRowUiView
    Q_PROPERTY(double rowHeight MEMBER rowHeight)
    Q_PROPERTY(Tovrask::Bravadon::Timeline::TimelineSequenceListComponent* moveInTimelineSequenceList MEMBER
            moveInTimelineSequenceList REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Timeline::TimelineSequenceListComponent* roundResultTimelineSequenceList MEMBER
            roundResultTimelineSequenceList REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Timeline::TimelineSequenceListComponent* searchingTimelineSequenceList MEMBER
            searchingTimelineSequenceList REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Timeline::TimelineSequenceListComponent* fightTimelineSequenceList MEMBER
            fightTimelineSequenceList REQUIRED)

public:
    explicit ScrollableLeaderboardUiView(QQuickItem* parent = nullptr);

    Base::Event<> OnDamageDetailsClicked; // Asks for the statistics of the last battle.

    void Initialize(const Data::LeaderboardViewData& data);
    const std::vector<LeaderboardRowUiView*>& LeaderboardRows() const { return rows; }

private:
    void InitializeTimelineSequenceLists();

    QQmlComponent* leaderboardRowUiView = nullptr;
    double rowHeight = 112;
    Timeline::TimelineSequenceListComponent* moveInTimelineSequenceList = nullptr;
    Timeline::TimelineSequenceListComponent* roundResultTimelineSequenceList = nullptr;
    Timeline::TimelineSequenceListComponent* searchingTimelineSequenceList = nullptr;
    Timeline::TimelineSequenceListComponent* fightTimelineSequenceList = nullptr;
    std::vector<LeaderboardRowUiView*> rows; // by their place before the round
    Subscriptions clicks;
};

}

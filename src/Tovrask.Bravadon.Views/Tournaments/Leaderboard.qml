import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views

// The players of a tournament. The screen that contains the list plays the timelines of the rows:
//   SequenceListTrack { target: players.moveIns; ... }
ScrollableLeaderboardUiView {
    readonly property alias moveIns: moveIns
    readonly property alias results: results
    readonly property alias searches: searches
    readonly property alias fights: fights

    moveInTimelineSequenceList: moveIns
    roundResultTimelineSequenceList: results
    searchingTimelineSequenceList: searches
    fightTimelineSequenceList: fights
    orientation: Qt.Vertical
    rowHeight: 112
    width: StageSize.width // Cards fly in from the edge of the stage.
    height: 896 // eight rows

    TimelineSequenceListComponent { id: moveIns }
    TimelineSequenceListComponent { id: results }
    TimelineSequenceListComponent { id: searches }
    TimelineSequenceListComponent { id: fights }
}

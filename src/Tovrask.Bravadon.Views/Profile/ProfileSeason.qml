import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../RankedMode"

PlayerProfilePastSeasonEntryUiView {
    id: entry

    property real size: 104 // the size of the badge
    property alias glow: rank.glow

    badge: rank
    seasonText: season
    rankText: name
    positionButton: position

    width: 196
    height: position.y + position.height + 2

    RankBadge { id: rank; x: (entry.width - size) / 2; y: Theme.gapTiny; size: entry.size }
    Label {
        id: name; x: Theme.gapTiny; y: rank.y + rank.size; width: entry.width - 2 * x; height: 36
        alignment: Qt.AlignHCenter
    }
    Label {
        id: season; x: name.x; y: name.y + name.height; width: name.width; height: 32; size: Theme.fontSmall
        color: Theme.faint; alignment: Qt.AlignHCenter
    }
    Button {
        id: position; x: (entry.width - width) / 2; y: season.y + season.height; width: 188; height: 56
        size: Theme.fontSmall
    }
}

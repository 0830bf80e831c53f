import QtQuick
import Host.Qt
import Tovrask.Bravadon.Views
import "../Controls"

EventsStateUiView {
    scroller: list
    eventCell: EventCard {}

    anchors.fill: parent

    Backdrop {}

    SafeColumn {
        id: safe

        ScrollList {
            id: list
            y: Theme.tabsBottom
            width: Theme.columnWidth
            height: safe.height + safe.below - y
            orientation: Qt.Vertical
            padding: Theme.gap
            clip: true
        }
    }

    Director {
        playsWhenEnabled: true
        asset: Timeline {
            PropertyTrack { target: list; property: "opacity"; keys: [0, 0, 0.2, 1] }
        }
    }
}

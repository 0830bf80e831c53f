import QtQuick
import Tovrask.Bravadon.Views

// A clock and the time that is left, in the middle of a small plate.
//   Countdown { id: endsIn; width: 260 }
CountdownTimerUiView {
    id: countdown

    property bool isFlat: false // If true, there is no plate.
    property bool hasClock: true
    property alias size: label.size
    property alias color: label.color
    property alias colors: plate.colors

    readonly property real clockRoom: hasClock ? clock.size + Theme.gapTiny : 0

    timerText: label
    width: 200
    height: 52

    Plate { id: plate; active: !countdown.isFlat; anchors.fill: parent; colors: Theme.well }
    Icon {
        id: clock
        active: countdown.hasClock
        x: label.x - countdown.clockRoom
        y: (label.height - size) / 2
        size: label.size * 1.25
        source: "sprites/symbols/Clock.svg"
    }
    Label {
        id: label
        x: (countdown.width + countdown.clockRoom - width) / 2
        width: Math.min(implicitWidth, countdown.width - countdown.clockRoom -
            (countdown.isFlat ? 0 : 2 * Theme.gapTiny))
        height: countdown.height - (countdown.isFlat ? 0 : Theme.plateEdge)
        alignment: Qt.AlignCenter
    }
}

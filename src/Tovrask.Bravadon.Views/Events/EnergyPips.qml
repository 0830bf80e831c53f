pragma ComponentBehavior: Bound

import QtQuick
import Host.Qt
import "../Controls"

// The energy of an event: one bolt for each time that the event can be started. Used bolts are pale. A countdown shows
// when the next bolt is restored.
SceneObject {
    id: pips

    property int current
    property int maximum
    readonly property alias timer: timer

    active: maximum > 0
    width: Math.max(150, row.width + 2 * Theme.gapSmall)
    height: (timer.active ? timer.y + timer.height : row.y + row.height) + row.y

    Well { anchors.fill: parent }
    Row {
        id: row
        x: (pips.width - width) / 2
        y: 8
        spacing: -10

        Repeater {
            model: pips.maximum

            Icon {
                required property int index

                size: 46
                overlay: index < pips.current ? Theme.clear : Theme.well.light
                source: "sprites/events/Energy.svg"
            }
        }
    }
    Countdown {
        id: timer; y: row.y + row.height - 2; width: pips.width; height: 36; isFlat: true; size: Theme.fontSmall
    }
}

pragma ComponentBehavior: Bound
import Host.Qt
import QtQuick
import "../Controls"

// A row of marks, one for each tier that an artifact has reached.
Row {
    id: marks

    property int count: 0
    property real size: 34

    spacing: -size / 8

    Repeater {
        model: marks.count

        ImageComponent {
            width: marks.size; height: marks.size; source: "sprites/synergies/Unit.svg"
            colors: ({main: Theme.gold})
        }
    }
}

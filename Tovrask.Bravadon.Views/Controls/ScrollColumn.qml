import Host.Qt
import QtQuick

// What stands in it, one below the other, scrolls when it is too high.
Item {
    id: frame

    default property alias rows: column.data
    property alias spacing: column.spacing
    readonly property alias area: area

    ScrollArea {
        id: area
        anchors { fill: parent; leftMargin: -Theme.margin; rightMargin: -Theme.margin } // Shadows are not cut off.
        orientation: Qt.Vertical
        content: column

        Column {
            id: column
            x: Theme.margin
            width: frame.width
            topPadding: Theme.gapSmall
            bottomPadding: Theme.gapLarge
            spacing: Theme.gap
        }
    }
}

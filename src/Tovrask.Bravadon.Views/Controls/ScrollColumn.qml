import Host.Qt
import QtQuick

// A column that scrolls if it is too high. While more rows follow below, the lower edge fades out.
Item {
    id: frame

    default property alias rows: column.data
    property alias spacing: column.spacing
    property color ground: Theme.ground // the color behind the column
    readonly property alias area: area
    readonly property real spare: height - column.height // the free height below the last row

    ScrollArea {
        id: area
        // keeps shadows from being cut off
        anchors { fill: parent; leftMargin: -Theme.margin; rightMargin: -Theme.margin }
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
    Rectangle {
        readonly property real hidden: column.y + column.height - column.bottomPadding - frame.height

        visible: hidden > 0
        x: area.x
        y: frame.height - height
        width: area.width
        height: 88
        opacity: Math.min(1, hidden / height)
        gradient: Gradient {
            GradientStop { position: 0; color: Qt.alpha(frame.ground, 0) }
            GradientStop { position: 0.55; color: Qt.alpha(frame.ground, 0.6) }
            GradientStop { position: 1; color: frame.ground }
        }
    }
}

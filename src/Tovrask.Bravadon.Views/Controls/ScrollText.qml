import Host.Qt
import QtQuick

// A long text in a Well. A bar shows which part of the text is visible.
Well {
    id: well

    readonly property alias area: area
    readonly property alias text: text

    width: parent.width

    ScrollArea {
        id: area
        anchors { fill: parent; margins: Theme.margin; topMargin: Theme.gap; bottomMargin: Theme.gap }
        orientation: Qt.Vertical
        content: text

        Paragraph { id: text; shrinks: false; color: Theme.soft }
    }
    Rectangle {
        visible: text.height > area.height
        x: well.width - 15
        y: area.y + (area.height - height) * Math.max(0, Math.min(1, text.y / (area.height - text.height)))
        width: 7
        height: Math.max(48, area.height * area.height / Math.max(1, text.height))
        radius: width / 2
        color: Theme.panel.light
    }
}

import Host.Qt
import QtQuick

// What stands in it, one below the other, scrolls when it is too high.
ScrollArea {
    default property alias rows: column.data
    property alias spacing: column.spacing

    orientation: Qt.Vertical
    content: column

    Column { id: column; width: parent.width; topPadding: Theme.gapSmall; bottomPadding: Theme.gapLarge; spacing: Theme.gap }
}

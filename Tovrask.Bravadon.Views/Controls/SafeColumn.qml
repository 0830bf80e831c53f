import QtQuick

// For a screen that is composed for a phone's width: what is placed in it stands in the middle of the safe area.
SafeArea {
    default property alias content: column.data

    Item { id: column; x: (parent.width - width) / 2; width: Theme.columnWidth; height: parent.height }
}

import QtQuick

// What is placed in it stands in the middle of the safe area, in a column that is as wide as Theme.columnWidth.
SafeArea {
    default property alias content: column.data

    Item { id: column; x: (parent.width - width) / 2; width: Theme.columnWidth; height: parent.height }
}

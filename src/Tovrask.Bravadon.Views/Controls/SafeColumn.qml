import QtQuick

// Places its content in the middle of the safe area, in an area that is as wide as Theme.columnWidth.
SafeArea {
    default property alias content: column.data

    Item { id: column; x: (parent.width - width) / 2; width: Theme.columnWidth; height: parent.height }
}

import QtQuick

// Like SafeColumn, but never wider than a phone. For a screen whose parts have fixed positions.
SafeArea {
    default property alias content: column.data

    Item { id: column; x: (parent.width - width) / 2; width: Theme.phoneWidth; height: parent.height }
}

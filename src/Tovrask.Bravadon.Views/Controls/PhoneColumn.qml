import QtQuick

// As SafeColumn, but never wider than a phone: for a screen whose parts have fixed places.
SafeArea {
    default property alias content: column.data

    Item { id: column; x: (parent.width - width) / 2; width: Theme.phoneWidth; height: parent.height }
}

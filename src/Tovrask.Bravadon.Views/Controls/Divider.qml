import QtQuick

// A groove between two parts of a panel: a dark line with a light line below.
Rectangle {
    width: parent.width
    height: 3
    color: Theme.panel.dark

    Rectangle { y: parent.height; width: parent.width; height: 2; color: Theme.well.light }
}

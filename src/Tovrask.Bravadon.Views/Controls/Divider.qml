import QtQuick

Rectangle {
    width: parent.width
    height: 3
    color: Theme.panel.dark

    Rectangle { y: 3; width: parent.width; height: 2; color: Theme.well.light }
}

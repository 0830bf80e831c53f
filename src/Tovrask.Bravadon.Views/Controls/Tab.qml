import QtQuick

// One of several buttons in a Well. Only the chosen one has a background.
Button {
    property bool isChosen: false

    height: 80
    iconSize: 40
    look: Button.Yellow
    isFlat: !isChosen
}

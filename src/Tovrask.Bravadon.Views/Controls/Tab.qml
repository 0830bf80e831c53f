import QtQuick

// One of some buttons in a Well. The chosen one stands out of it.
Button {
    property bool isChosen: false

    height: 80
    iconSize: 40
    look: Button.Yellow
    isFlat: !isChosen
}

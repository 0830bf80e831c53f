import QtQuick
import "../Controls"

// A button that shows a price.
Button {
    id: button

    property bool canAfford: true
    readonly property alias price: price

    look: Button.Green

    Label {
        id: price
        x: Theme.gapSmall
        y: button.sunk
        width: button.width - 2 * x
        height: button.height - Theme.panelEdge
        size: button.size
        color: button.canAfford ? Theme.white : Theme.bad
        alignment: Qt.AlignCenter
    }
}

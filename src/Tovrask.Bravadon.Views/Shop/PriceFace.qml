import Host.Qt
import QtQuick
import "../Controls"

// A price that looks like a PriceButton but cannot be pressed. Used in cells that are a button as a whole.
ImageComponent {
    id: face

    readonly property alias price: price

    height: Theme.smallButtonHeight
    border: 30
    source: "sprites/shared/Button.svg"
    colors: Theme.green

    Label {
        id: price
        x: Theme.gapSmall
        width: face.width - 2 * x
        height: face.height - Theme.panelEdge
        size: face.height > Theme.smallButtonHeight ? Theme.fontLarge : Theme.fontBody
        alignment: Qt.AlignCenter
    }
}

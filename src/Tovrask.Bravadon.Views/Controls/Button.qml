import Host.Qt
import QtQuick

// A button with an icon, a text, or both.
//   Button { width: 300; look: Button.Green; key: "startup.retry"; icon: "sprites/symbols/Heart.svg" }
Pressable {
    id: button

    property string icon
    property real iconSize: height * 0.56
    property alias isIconMirrored: picture.isMirrored
    property alias key: label.key
    property alias text: label.text
    property alias size: label.size // the text's size
    property bool isFlat: false // If true, only the icon and the text are shown.

    readonly property real sunk: isPressed ? 5 : 0
    readonly property real iconRoom: icon ? iconSize + (text ? Theme.gapSmall : 0) : 0
    readonly property real sideMargin: Math.min(Theme.gap, width / 8) // smaller in narrow buttons

    width: 260
    height: Theme.buttonHeight
    background: face

    ImageComponent {
        id: face
        active: !button.isFlat
        y: button.sunk
        width: button.width
        height: button.height - button.sunk
        border: 30
        source: "sprites/shared/Button.svg"
        colors: button.isInteractable ? Theme.looks[button.look] : Theme.grey
    }
    Icon {
        id: picture
        x: label.x - button.iconRoom
        y: label.y + (label.height - height) / 2
        size: button.iconSize
        source: button.icon
    }
    Label {
        id: label
        x: (button.width + button.iconRoom - width) / 2
        y: button.sunk
        width: Math.max(0, Math.min(implicitWidth, button.width - button.iconRoom - 2 * button.sideMargin))
        height: button.height - (button.isFlat ? 2 : Theme.panelEdge)
        size: button.height >= Theme.buttonHeight ? Theme.fontLarge : Theme.fontBody
        color: button.isFlat ? Theme.faint : Theme.white
        alignment: Qt.AlignCenter
    }
}

import Host.Qt
import QtQuick

//   Button { width: 300; look: Button.Green; key: "startup.retry"; icon: "sprites/symbols/Heart.svg" }
Pressable {
    id: button

    property string icon
    property real iconSize: height * 0.56
    property alias key: label.key
    property alias text: label.text
    property alias size: label.size // the text's size
    property bool isFlat: false // If true, only the icon and the text are shown.

    // the tone for each value of `look`
    readonly property var tones: [Theme.purple, Theme.green, Theme.yellow, Theme.red, Theme.blue, Theme.grey]
    readonly property real sunk: isPressed ? 5 : 0
    readonly property real iconRoom: icon ? iconSize + (text ? Theme.gapSmall : 0) : 0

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
        colors: button.isInteractable ? button.tones[button.look] : Theme.grey
    }
    Icon {
        x: label.x - button.iconRoom
        y: label.y + (label.height - height) / 2
        size: button.iconSize
        source: button.icon
    }
    Label {
        id: label
        x: (button.width + button.iconRoom - width) / 2
        y: button.sunk
        width: Math.max(0,
            Math.min(implicitWidth, button.width - button.iconRoom - 2 * Math.min(Theme.gap, button.width / 8)))
        height: button.height - (button.isFlat ? 2 : 10)
        size: button.height >= Theme.buttonHeight ? Theme.fontLarge : Theme.fontBody
        color: button.isFlat ? Theme.faint : Theme.white
        alignment: Qt.AlignCenter
    }
}

import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// A chest whose bottom stands at the item's position.
ChestWorldView {
    id: chest

    property real size: 420
    property real openness: 0 // 0 is closed, 1 is open; slightly more than 1 lets the lid swing
    property real squash: 1 // the chest's height, as a factor; a lower chest is wider
    property real heat: 0 // how much the chest glows white, from 0 to 1
    readonly property bool showsOpenLid: openness > 0.3 // There are two drawings of the lid.
    readonly property var paint: ({main: woodColor, dark: Qt.darker(woodColor, 1.45), accent: metalColor,
        light: glowColor})
    readonly property color glare: Qt.alpha(Theme.white, heat)

    Item {
        id: drawings

        readonly property real floor: height * 0.95 // the lower edge of the drawn chest
        readonly property real hinge: height * 0.52 // the lower edge of the open lid

        x: -width / 2
        y: -floor
        width: chest.size
        height: chest.size
        transform: Scale {
            origin { x: drawings.width / 2; y: drawings.floor }
            xScale: 2 - chest.squash
            yScale: chest.squash
        }

        ImageComponent {
            anchors.fill: parent
            opacity: chest.showsOpenLid ? 1 : 0
            transform: Scale { origin.y: drawings.hinge; yScale: chest.openness }
            source: "sprites/rewards/ChestLidOpen.svg"
            colors: chest.paint
        }
        ImageComponent {
            anchors.fill: parent; source: "sprites/rewards/ChestBody.svg"; colors: chest.paint; overlay: chest.glare
        }
        ImageComponent {
            y: -chest.openness * height * 0.4
            width: parent.width
            height: parent.height
            opacity: chest.showsOpenLid ? 0 : 1
            source: "sprites/rewards/ChestLid.svg"
            colors: chest.paint
            overlay: chest.glare
        }
    }
}

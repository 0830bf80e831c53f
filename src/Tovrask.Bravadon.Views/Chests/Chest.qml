import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// A chest whose bottom stands at the item's position.
ChestWorldView {
    id: chest

    property real size: 420
    property real openness: 0 // 0 is closed, 1 is open; slightly more than 1 lets the lid swing
    property real squash: 1
    property real heat: 0 // how much the chest glows white, from 0 to 1
    readonly property var paint: ({main: woodColor, dark: Qt.darker(woodColor, 1.45), accent: metalColor,
        light: glowColor})
    readonly property color glare: Qt.alpha(Theme.white, heat)

    Item {
        x: -chest.size / 2
        y: -chest.size * 0.95
        width: chest.size
        height: chest.size
        transform: Scale {
            origin { x: chest.size / 2; y: chest.size * 0.95 } xScale: 2 - chest.squash; yScale: chest.squash
        }

        ImageComponent {
            anchors.fill: parent
            opacity: chest.openness > 0.3 ? 1 : 0
            transform: Scale { origin.y: chest.size * 0.52; yScale: chest.openness }
            source: "sprites/rewards/ChestLidOpen.svg"
            colors: chest.paint
        }
        ImageComponent {
            anchors.fill: parent; source: "sprites/rewards/ChestBody.svg"; colors: chest.paint; overlay: chest.glare
        }
        ImageComponent {
            width: chest.size
            height: chest.size
            y: -chest.openness * chest.size * 0.4
            opacity: chest.openness > 0.3 ? 0 : 1
            source: "sprites/rewards/ChestLid.svg"
            colors: chest.paint
            overlay: chest.glare
        }
    }
}

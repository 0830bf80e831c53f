import Host.Qt
import QtQuick
import "../Controls"

// A dragon that sits at the position of this item and looks at the player.
Item {
    id: dragon

    property real flap: 0 // degrees by which the wings are raised
    property real breath: 0 // 0: breathed out; 1: breathed in
    property real rearing: 0 // 1: the head is thrown back; -1: the head is thrust down
    property real hurt: 0 // 1: the dragon flashes white
    property bool isBeaten: false
    readonly property alias fire: fire
    readonly property color flash: Qt.alpha(Theme.white, hurt)

    ImageComponent {
        x: 60; y: -150; transformOrigin: Item.BottomLeft; rotation: 8 * dragon.breath
        source: "sprites/vault/DragonTail.svg"
    }
    ImageComponent {
        x: -50 - width; y: -330; transformOrigin: Item.BottomRight; rotation: dragon.flap
        source: "sprites/vault/DragonWing.svg"
    }
    ImageComponent {
        x: 50; y: -330; transformOrigin: Item.BottomLeft; rotation: -dragon.flap; isMirrored: true
        source: "sprites/vault/DragonWing.svg"
    }
    ImageComponent {
        x: -width / 2; y: -200; transformOrigin: Item.Bottom; scale: 1 + 0.03 * dragon.breath - 0.06 * dragon.hurt
        overlay: dragon.flash; source: "sprites/vault/DragonBody.svg"
    }
    Item {
        y: -170 - 7 * dragon.breath - 26 * dragon.rearing
        scale: 1 - 0.1 * dragon.rearing

        ImageComponent {
            active: !dragon.isBeaten; x: -width / 2; y: -215; overlay: dragon.flash
            source: "sprites/vault/DragonHead.svg"
        }
        ImageComponent { active: dragon.isBeaten; x: -width / 2; y: -215; source: "sprites/vault/DragonHeadBeaten.svg" }
        Particles {
            id: fire
            y: 10
            sources: ["sprites/effects/Fire.svg"]
            rate: 60
            direction: 128 // down to the left
            spread: 26
            speed: 640
            lifetime: 0.5
            size: 90
            spin: 300
            sizes: [0, 0.3, 0.7, 1.2, 1, 0.8]
            opacities: [0, 1, 0.7, 1, 1, 0]
        }
    }
}

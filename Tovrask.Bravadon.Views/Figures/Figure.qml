import Host.Qt
import QtQuick

// A figure stands on one canvas of 120 x 150 with its feet at (60, 140); its parts lie on it in the order of drawing.
SceneObject {
    id: figure

    property var colors // of its clothes: ({main: "...", light: "...", dark: "...", accent: "..."})
    property bool isMirrored: false
    property real weaponAngle: 0
    property real headAngle: 0

    width: 120
    height: 150
    transformOrigin: Item.Bottom
    transform: Scale {
        origin.x: 60
        xScale: figure.isMirrored ? -1 : 1
    }

    ImageComponent { x: 14; y: 128; source: "sprites/figures/Shadow.svg" }
    ImageComponent { x: 32; y: 128; source: "sprites/figures/Foot.svg" }
    ImageComponent { x: 60; y: 128; source: "sprites/figures/Foot.svg" }
}

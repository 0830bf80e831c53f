import QtQuick
import "../../Cinematic"
import "../../Dungeons/Scenery"

Creative {
    zenith: "#2a9ac8"
    horizon: "#d8f8ff"
    land: ({main: "#e0f2fc", light: "#ffffff", dark: "#a8cce8", accent: "#8fc4ec"})
    drifting: ["sprites/scenery/Snow.svg"]

    Thing {
        at: "360,286"; scale: 1.4; source: "sprites/scenery/Crystal.svg"
        colors: ({main: "#8fdcff", light: "#ffffff", dark: "#55b0ec"})
    }
    Extra { character: "IceRanger"; x: 95; y: 286; scale: 1.1 }
    Extra { character: "IceRanger"; x: 625; y: 286; scale: 1.1; isMirrored: true }
    Extra { character: "IceSorcerer"; x: 210; y: 310; scale: 1.45 }
    Extra { character: "IceSorcerer"; x: 510; y: 310; scale: 1.45; isMirrored: true }
}

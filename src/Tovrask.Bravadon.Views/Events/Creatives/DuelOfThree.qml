import QtQuick
import "../../Cinematic"
import "../../Dungeons/Scenery"

Creative {
    zenith: "#f08a3c"
    horizon: "#ffe8a0"
    land: ({main: "#e8c080", light: "#fff0c0", dark: "#c4945a", accent: "#e8a068"})

    Thing { at: "60,272"; source: "sprites/scenery/Column.svg" }
    Thing { at: "660,272"; source: "sprites/scenery/Column.svg" }
    Extra { character: "LightKnight"; x: 205; y: 308; scale: 1.55 }
    Extra { character: "LavaKnight"; x: 515; y: 308; scale: 1.55; isMirrored: true }
    Hover { x: 360; y: 190; scale: 1.25; source: "sprites/symbols/Battle.svg" }
}

import QtQuick
import "../../Cinematic"
import "../../Dungeons/Scenery"

Creative {
    zenith: "#3a3f9a"
    horizon: "#f0a888"
    land: ({main: "#e0b070", light: "#fadca0", dark: "#b8844e", accent: "#b8787e"})

    Thing { at: "170,262"; scale: 1.05; source: "sprites/scenery/Wall.svg" }
    Thing { at: "60,272"; scale: 0.85; source: "sprites/scenery/Tower.svg" }
    Extra { character: "EmpireKnight"; x: 230; y: 304; scale: 1.45 }
    Extra { character: "ShadowAssassin"; x: 540; y: 308; scale: 1.45 }
    Hover { x: 390; y: 170; scale: 1.1; source: "sprites/symbols/Forbidden.svg" }
}

import QtQuick
import "../../Cinematic"
import "../../Dungeons/Scenery"

Creative {
    zenith: "#2f7fe8"
    horizon: "#b8ecff"
    land: ({main: "#6cc858", light: "#c4f58a", dark: "#3f9a4e", accent: "#7fb8d8"})
    drifting: ["sprites/scenery/Petal.svg"]

    Thing { at: "150,120"; scale: 0.8; source: "sprites/scenery/Cloud.svg" }
    Thing { at: "470,90"; scale: 0.55; source: "sprites/scenery/Cloud.svg" }
    Thing { at: "630,256"; scale: 0.8; source: "sprites/scenery/Tower.svg" }
    Thing { at: "70,266"; scale: 0.9; source: "sprites/scenery/Tree.svg" }
    Extra { character: "EmpireRanger"; x: 200; y: 292; scale: 1.25 }
    Extra { character: "LightPriest"; x: 490; y: 292; scale: 1.25; isMirrored: true }
    Extra { character: "EmpireKnight"; x: 345; y: 312; scale: 1.6 }
}

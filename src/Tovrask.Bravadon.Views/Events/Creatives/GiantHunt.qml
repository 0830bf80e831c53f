import QtQuick
import "../../Cinematic"
import "../../Dungeons/Scenery"

Creative {
    id: creative

    readonly property var rock: ({main: "#6d5a74", light: "#8d7690", dark: "#4c3b58", accent: "#ff9a3a"})

    zenith: "#3c1438"
    horizon: "#f0703c"
    land: ({main: "#7a5468", light: "#c48a78", dark: "#4c3b58", accent: "#8a3848"})
    drifting: ["sprites/scenery/Ember.svg"]

    Thing { at: "660,270"; scale: 1.2; source: "sprites/scenery/Spike.svg"; colors: creative.rock }
    Thing { at: "50,262"; scale: 0.9; source: "sprites/scenery/Spike.svg"; colors: creative.rock }
    Extra { character: "MagmaDrake"; x: 565; y: 262; isMirrored: true }
    Extra { character: "BoneColossus"; x: 400; y: 322; scale: 1.15; isMirrored: true }
    Extra { character: "DesertRanger"; x: 100; y: 300; scale: 0.95 }
    Extra { character: "IceKnight"; x: 200; y: 314 }
}

import QtQuick
import "../../Cinematic"
import "../../Dungeons/Scenery"

Creative {
    zenith: "#1c1448"
    horizon: "#4fa87a"
    land: ({main: "#52666e", light: "#7f9a8c", dark: "#3a4458", accent: "#2f4a5c"})
    drifting: ["sprites/scenery/Wisp.svg"]

    Thing {
        at: "520,170"; scale: 1.4; source: "sprites/events/Moon.svg"
        colors: ({main: "#c4b0f0", light: "#fff6d8", dark: "#c4b0f0"})
    }
    Thing { at: "80,272"; scale: 1.1; source: "sprites/scenery/DeadTree.svg" }
    Thing { at: "650,280"; scale: 0.8; source: "sprites/scenery/Tombstone.svg"; rotation: 8 }
    Extra { character: "Ghoul"; x: 215; y: 286; scale: 1.25 }
    Extra { character: "Zombie"; x: 520; y: 288; scale: 1.25; isMirrored: true }
    Extra { character: "Zombie"; x: 365; y: 314; scale: 1.75 }
}

import QtQuick

Island {
    colors: ({main: "#7f9a8c", light: "#b4d0b0", dark: "#52666e", accent: "#6d6488"})

    Thing { at: "-58,-22"; scale: 0.8; source: "sprites/scenery/DeadTree.svg" }
    Thing { at: "34,-28"; scale: 0.62; rotation: 5; source: "sprites/scenery/Tombstone.svg" }
    Thing {
        at: "92,-6"; scale: 0.72; source: "sprites/scenery/Lantern.svg"
        colors: ({main: "#8dff7a", light: "#8dff7a", dark: "#8dff7a"})
    }
    Thing { at: "-108,18"; scale: 0.5; rotation: -9; source: "sprites/scenery/Tombstone.svg" }
    Thing { at: "104,32"; scale: 0.32; rotation: 14; source: "sprites/events/Skull.svg" }
    Drift { sources: ["sprites/scenery/Wisp.svg"]; size: 24 }
}

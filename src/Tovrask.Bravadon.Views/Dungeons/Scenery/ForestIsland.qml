import QtQuick

Island {
    id: island

    readonly property var leaves: ({main: "#2fa85a", light: "#a8ec92", dark: "#1f7a4e", accent: "#ff6a5a"})

    colors: ({main: "#7ed957", light: "#c4f58a", dark: "#3fa84e", accent: "#b87a48"})

    Thing { at: "10,-32"; scale: 0.9; source: "sprites/scenery/Tree.svg" }
    Thing { at: "-76,-14"; scale: 0.75; source: "sprites/scenery/Tree.svg"; isMirrored: true }
    Thing { at: "92,-4"; scale: 0.7; source: "sprites/scenery/Pine.svg"; colors: island.leaves }
    Thing { at: "-108,22"; scale: 0.5; source: "sprites/scenery/Mushroom.svg" }
    Thing { at: "100,32"; scale: 0.5; source: "sprites/scenery/Bush.svg"; colors: island.leaves }
    Drift { sources: ["sprites/scenery/Leaf.svg"]; direction: 20; y: -90; spin: 120; rate: 1.5 }
}

import QtQuick

Island {
    id: island

    readonly property var needles: ({main: "#3f9ab0", light: "#f4fcff", dark: "#2b7896"})
    readonly property var crystal: ({main: "#8fdcff", light: "#ffffff", dark: "#55b0ec"})

    colors: ({main: "#f4fcff", light: "#c8e8fa", dark: "#b4d6f2", accent: "#6fbcf0"})

    Thing { at: "4,-26"; scale: 0.95; source: "sprites/scenery/Crystal.svg"; colors: island.crystal }
    Thing { at: "-84,-8"; scale: 0.68; source: "sprites/scenery/Pine.svg"; colors: island.needles }
    Thing { at: "88,-8"; scale: 0.56; source: "sprites/scenery/Pine.svg"; colors: island.needles }
    Thing { at: "-112,24"; scale: 0.36; source: "sprites/scenery/Crystal.svg"; colors: island.crystal }
    Thing { at: "108,28"; scale: 0.42; source: "sprites/scenery/Crystal.svg"; colors: island.crystal; isMirrored: true }
    Drift { sources: ["sprites/scenery/Snow.svg"]; direction: 90; y: -130; rate: 4 }
}

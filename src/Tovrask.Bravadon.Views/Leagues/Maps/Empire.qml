import ".."

LeagueMap {
    readonly property var cloth: ({main: "#e8483f", light: "#ff8a7a", dark: "#b5303e"})
    readonly property var leaves: ({main: "#4fae5a", light: "#a8ec92", dark: "#2f8548", accent: "#ff8a7a"})
    readonly property var water: ({main: "#5fc0f5", light: "#c8f0ff", dark: "#3a8ad8"})

    ground: ({main: "#7cc85a", light: "#c0f08a", dark: "#a8703f", accent: "#4f9f4a"})
    drifting: "sprites/scenery/Petal.svg"
    driftDirection: 60
    ambience: "audio/weather/Empire"
    scenery: [
        {source: "sprites/scenery/Bush.svg", x: 218, y: 72, size: 0.56, colors: leaves},
        {source: "sprites/scenery/Tree.svg", x: 608, y: 72, size: 0.62},
        {source: "sprites/scenery/Tree.svg", x: 140, y: 78, size: 0.61},
        {source: "sprites/scenery/Tree.svg", x: 127, y: 149, size: 0.54},
        {source: "sprites/scenery/Pool.svg", x: 301, y: 150, size: 0.47, colors: water},
        {source: "sprites/scenery/Tree.svg", x: 222, y: 152, size: 0.6},
        {source: "sprites/scenery/Banner.svg", x: 643, y: 217, size: 0.6, colors: cloth},
        {source: "sprites/scenery/Tree.svg", x: 68, y: 230, size: 0.51},
        {source: "sprites/scenery/Banner.svg", x: 651, y: 329, size: 0.61, colors: cloth},
        {source: "sprites/scenery/Tree.svg", x: 210, y: 379, size: 0.61},
        {source: "sprites/scenery/Tree.svg", x: 617, y: 429, size: 0.6},
        {source: "sprites/scenery/Banner.svg", x: 670, y: 473, size: 0.53, colors: cloth},
        {source: "sprites/scenery/Tree.svg", x: 185, y: 494, size: 0.55},
        {source: "sprites/scenery/Bush.svg", x: 167, y: 555, size: 0.61, colors: leaves},
        {source: "sprites/scenery/Bush.svg", x: 70, y: 693, size: 0.61, colors: leaves},
        {source: "sprites/scenery/Bush.svg", x: 512, y: 729, size: 0.51, colors: leaves},
        {source: "sprites/scenery/Bush.svg", x: 150, y: 762, size: 0.59, colors: leaves},
        {source: "sprites/scenery/Tent.svg", x: 368, y: 789, size: 0.59, colors: cloth},
        {source: "sprites/scenery/Tower.svg", x: 246, y: 852, size: 0.6}
    ]
}

import ".."

LeagueMap {
    readonly property var leaves: ({main: "#6ad06a", light: "#c8f8a0", dark: "#2a8a5a", accent: "#ff6a5a"})
    readonly property var needles: ({main: "#2a8a6a", light: "#8be3a0", dark: "#1f6458"})
    readonly property var water: ({main: "#5fc0f5", light: "#c8f0ff", dark: "#3a8ad8"})

    ground: ({main: "#3f9f5c", light: "#8be38a", dark: "#7c4630", accent: "#27744c"})
    drifting: "sprites/scenery/Leaf.svg"
    driftDirection: 70
    ambience: "audio/weather/Forest"
    scenery: [
        {source: "sprites/scenery/Pine.svg", x: 216, y: 74, size: 0.57, colors: needles},
        {source: "sprites/scenery/Pine.svg", x: 279, y: 91, size: 0.61, colors: needles},
        {source: "sprites/scenery/Mushroom.svg", x: 217, y: 132, size: 0.58},
        {source: "sprites/scenery/Tree.svg", x: 128, y: 132, size: 0.54},
        {source: "sprites/scenery/Mushroom.svg", x: 416, y: 154, size: 0.56},
        {source: "sprites/scenery/Tree.svg", x: 62, y: 178, size: 0.54},
        {source: "sprites/scenery/Pool.svg", x: 216, y: 278, size: 0.41, colors: water},
        {source: "sprites/scenery/Tree.svg", x: 186, y: 397, size: 0.59},
        {source: "sprites/scenery/Tree.svg", x: 606, y: 399, size: 0.62},
        {source: "sprites/scenery/Mushroom.svg", x: 657, y: 462, size: 0.56},
        {source: "sprites/scenery/Tree.svg", x: 612, y: 481, size: 0.5},
        {source: "sprites/scenery/Tree.svg", x: 173, y: 499, size: 0.54},
        {source: "sprites/scenery/Pine.svg", x: 636, y: 583, size: 0.55, colors: needles},
        {source: "sprites/scenery/Pine.svg", x: 175, y: 604, size: 0.6, colors: needles},
        {source: "sprites/scenery/Bush.svg", x: 650, y: 654, size: 0.55, colors: leaves},
        {source: "sprites/scenery/Mushroom.svg", x: 478, y: 774, size: 0.61},
        {source: "sprites/scenery/Bush.svg", x: 360, y: 801, size: 0.54, colors: leaves},
        {source: "sprites/scenery/Mushroom.svg", x: 228, y: 821, size: 0.51},
        {source: "sprites/scenery/Pine.svg", x: 155, y: 857, size: 0.52, colors: needles}
    ]
}

import ".."

LeagueMap {
    readonly property var needles: ({main: "#3f9ab0", light: "#f4fcff", dark: "#2b7896"})
    readonly property var crystal: ({main: "#8fdcff", light: "#ffffff", dark: "#55b0ec"})

    ground: ({main: "#c4e6fa", light: "#ffffff", dark: "#5a94d0", accent: "#f4fcff"})
    drifting: "sprites/scenery/Snow.svg"
    driftDirection: 95
    ambience: "audio/weather/Ice"
    scenery: [
        {source: "sprites/scenery/Pine.svg", x: 586, y: 73, size: 0.58, colors: needles},
        {source: "sprites/scenery/Pine.svg", x: 502, y: 85, size: 0.55, colors: needles},
        {source: "sprites/scenery/Pine.svg", x: 445, y: 104, size: 0.5, colors: needles},
        {source: "sprites/scenery/Crystal.svg", x: 252, y: 177, size: 0.51, colors: crystal},
        {source: "sprites/scenery/Rock.svg", x: 59, y: 249, size: 0.53, colors: crystal},
        {source: "sprites/scenery/Pine.svg", x: 517, y: 299, size: 0.51, colors: needles},
        {source: "sprites/scenery/Crystal.svg", x: 527, y: 385, size: 0.6, colors: crystal},
        {source: "sprites/scenery/Pine.svg", x: 117, y: 397, size: 0.6, colors: needles},
        {source: "sprites/scenery/Pine.svg", x: 130, y: 487, size: 0.56, colors: needles},
        {source: "sprites/scenery/Pine.svg", x: 529, y: 501, size: 0.57, colors: needles},
        {source: "sprites/scenery/Pine.svg", x: 65, y: 552, size: 0.57, colors: needles},
        {source: "sprites/scenery/Crystal.svg", x: 549, y: 643, size: 0.56, colors: crystal},
        {source: "sprites/scenery/Pine.svg", x: 78, y: 643, size: 0.51, colors: needles},
        {source: "sprites/scenery/Pool.svg", x: 411, y: 667, size: 0.47, colors: crystal},
        {source: "sprites/scenery/Rock.svg", x: 609, y: 797, size: 0.53, colors: crystal},
        {source: "sprites/scenery/Pine.svg", x: 262, y: 802, size: 0.51, colors: needles},
        {source: "sprites/scenery/Rock.svg", x: 350, y: 804, size: 0.54, colors: crystal},
        {source: "sprites/scenery/Crystal.svg", x: 446, y: 845, size: 0.51, colors: crystal},
        {source: "sprites/scenery/Pine.svg", x: 508, y: 859, size: 0.52, colors: needles}
    ]
}

import ".."

LeagueMap {
    readonly property var gold: ({main: "#ffd24a", light: "#fff3b0", dark: "#dd9a2c"})
    readonly property var water: ({main: "#5fc0f5", light: "#c8f0ff", dark: "#3a8ad8"})

    ground: ({main: "#dfe4ff", light: "#ffffff", dark: "#9a94dc", accent: "#f0c860"})
    drifting: "sprites/scenery/Mote.svg"
    driftDirection: -90
    ambience: "audio/weather/Light"
    scenery: [
        {source: "sprites/scenery/Column.svg", x: 553, y: 106, size: 0.61},
        {source: "sprites/scenery/Cloud.svg", x: 472, y: 112, size: 0.61},
        {source: "sprites/scenery/Cloud.svg", x: 454, y: 154, size: 0.51},
        {source: "sprites/scenery/Column.svg", x: 595, y: 154, size: 0.55},
        {source: "sprites/scenery/Banner.svg", x: 75, y: 165, size: 0.52, colors: gold},
        {source: "sprites/scenery/Lantern.svg", x: 648, y: 166, size: 0.55, colors: gold},
        {source: "sprites/scenery/Cloud.svg", x: 291, y: 170, size: 0.58},
        {source: "sprites/scenery/Banner.svg", x: 65, y: 279, size: 0.6, colors: gold},
        {source: "sprites/scenery/Column.svg", x: 490, y: 340, size: 0.51},
        {source: "sprites/scenery/Crystal.svg", x: 90, y: 386, size: 0.51, colors: gold},
        {source: "sprites/scenery/Banner.svg", x: 513, y: 443, size: 0.6, colors: gold},
        {source: "sprites/scenery/Column.svg", x: 131, y: 483, size: 0.54},
        {source: "sprites/scenery/Crystal.svg", x: 63, y: 527, size: 0.51, colors: gold},
        {source: "sprites/scenery/Column.svg", x: 534, y: 555, size: 0.56},
        {source: "sprites/scenery/Column.svg", x: 627, y: 763, size: 0.55},
        {source: "sprites/scenery/Crystal.svg", x: 242, y: 763, size: 0.57, colors: gold},
        {source: "sprites/scenery/Lantern.svg", x: 436, y: 776, size: 0.51, colors: gold},
        {source: "sprites/scenery/Lantern.svg", x: 289, y: 786, size: 0.54, colors: gold},
        {source: "sprites/scenery/Pool.svg", x: 505, y: 824, size: 0.48, colors: water}
    ]
}

import ".."

LeagueMap {
    readonly property var cloth: ({main: "#2ab8b0", light: "#a0f0e0", dark: "#1c8088"})
    readonly property var stone: ({main: "#d09a60", light: "#f2cc94", dark: "#a06a40"})
    readonly property var water: ({main: "#5fc0f5", light: "#c8f0ff", dark: "#3a8ad8"})

    ground: ({main: "#f0cc80", light: "#fff0c0", dark: "#b8703c", accent: "#d8a050"})
    drifting: "sprites/scenery/Mote.svg"
    driftDirection: -90
    ambience: "audio/weather/Amazon"
    scenery: [
        {source: "sprites/scenery/Palm.svg", x: 108, y: 76, size: 0.41},
        {source: "sprites/scenery/Palm.svg", x: 504, y: 126, size: 0.57},
        {source: "sprites/scenery/Palm.svg", x: 602, y: 132, size: 0.51},
        {source: "sprites/scenery/Rock.svg", x: 269, y: 159, size: 0.6, colors: stone},
        {source: "sprites/scenery/Rock.svg", x: 67, y: 201, size: 0.59, colors: stone},
        {source: "sprites/scenery/Idol.svg", x: 652, y: 207, size: 0.53},
        {source: "sprites/scenery/Palm.svg", x: 73, y: 274, size: 0.4},
        {source: "sprites/scenery/Palm.svg", x: 105, y: 370, size: 0.5},
        {source: "sprites/scenery/Palm.svg", x: 517, y: 434, size: 0.61},
        {source: "sprites/scenery/Pool.svg", x: 95, y: 464, size: 0.51, colors: water},
        {source: "sprites/scenery/Tent.svg", x: 554, y: 553, size: 0.52, colors: cloth},
        {source: "sprites/scenery/Palm.svg", x: 81, y: 585, size: 0.52},
        {source: "sprites/scenery/Palm.svg", x: 530, y: 649, size: 0.42},
        {source: "sprites/scenery/Rock.svg", x: 457, y: 673, size: 0.55, colors: stone},
        {source: "sprites/scenery/Palm.svg", x: 263, y: 785, size: 0.41},
        {source: "sprites/scenery/Rock.svg", x: 465, y: 794, size: 0.54, colors: stone},
        {source: "sprites/scenery/Idol.svg", x: 328, y: 799, size: 0.51},
        {source: "sprites/scenery/Rock.svg", x: 417, y: 828, size: 0.54, colors: stone},
        {source: "sprites/scenery/Idol.svg", x: 559, y: 835, size: 0.57}
    ]
}

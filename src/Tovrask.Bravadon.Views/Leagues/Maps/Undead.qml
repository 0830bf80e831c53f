import ".."

LeagueMap {
    readonly property var bog: ({main: "#6ad070", light: "#c8ff9a", dark: "#3a8a58"})
    readonly property var stone: ({main: "#6d7488", light: "#8f97a8", dark: "#55526a"})

    ground: ({main: "#557078", light: "#8fb0a8", dark: "#45405c", accent: "#3a505c"})
    drifting: "sprites/scenery/Wisp.svg"
    driftDirection: -90
    ambience: "audio/weather/Undead"
    scenery: [
        {source: "sprites/scenery/Tombstone.svg", x: 450, y: 81, size: 0.59},
        {source: "sprites/scenery/Tombstone.svg", x: 569, y: 113, size: 0.55},
        {source: "sprites/scenery/Pool.svg", x: 472, y: 162, size: 0.48, colors: bog},
        {source: "sprites/scenery/Tombstone.svg", x: 236, y: 175, size: 0.57},
        {source: "sprites/scenery/Lantern.svg", x: 629, y: 197, size: 0.56, colors: bog},
        {source: "sprites/scenery/Tombstone.svg", x: 74, y: 217, size: 0.55},
        {source: "sprites/scenery/Lantern.svg", x: 663, y: 235, size: 0.54, colors: bog},
        {source: "sprites/scenery/DeadTree.svg", x: 76, y: 326, size: 0.59},
        {source: "sprites/scenery/DeadTree.svg", x: 539, y: 399, size: 0.6},
        {source: "sprites/scenery/DeadTree.svg", x: 75, y: 459, size: 0.55},
        {source: "sprites/scenery/Tombstone.svg", x: 564, y: 547, size: 0.5},
        {source: "sprites/scenery/Rock.svg", x: 79, y: 554, size: 0.51, colors: stone},
        {source: "sprites/scenery/Tombstone.svg", x: 69, y: 641, size: 0.62},
        {source: "sprites/scenery/Lantern.svg", x: 665, y: 748, size: 0.55, colors: bog},
        {source: "sprites/scenery/Tombstone.svg", x: 207, y: 767, size: 0.62},
        {source: "sprites/scenery/DeadTree.svg", x: 264, y: 791, size: 0.52},
        {source: "sprites/scenery/Tombstone.svg", x: 487, y: 798, size: 0.6},
        {source: "sprites/scenery/DeadTree.svg", x: 588, y: 817, size: 0.52},
        {source: "sprites/scenery/Rock.svg", x: 503, y: 843, size: 0.55, colors: stone}
    ]
}

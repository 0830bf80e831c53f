import ".."

LeagueMap {
    readonly property var violet: ({main: "#a86af0", light: "#f0c8ff", dark: "#6a3fc0"})
    readonly property var pink: ({main: "#ff7ad8", light: "#ffd0f4", dark: "#c0409e"})

    ground: ({main: "#4a3690", light: "#8a6ad8", dark: "#2a1c58", accent: "#7a44c0"})
    drifting: "sprites/scenery/Wisp.svg"
    driftDirection: -90
    ambience: "audio/weather/Shadow"
    scenery: [
        {source: "sprites/scenery/DeadTree.svg", x: 233, y: 81, size: 0.56},
        {source: "sprites/scenery/Crystal.svg", x: 157, y: 85, size: 0.56, colors: pink},
        {source: "sprites/scenery/Pool.svg", x: 176, y: 137, size: 0.43, colors: violet},
        {source: "sprites/scenery/Crystal.svg", x: 94, y: 140, size: 0.51, colors: violet},
        {source: "sprites/scenery/Crystal.svg", x: 655, y: 157, size: 0.52, colors: violet},
        {source: "sprites/scenery/Crystal.svg", x: 68, y: 210, size: 0.52, colors: pink},
        {source: "sprites/scenery/Crystal.svg", x: 608, y: 324, size: 0.55, colors: violet},
        {source: "sprites/scenery/Crystal.svg", x: 212, y: 350, size: 0.52, colors: violet},
        {source: "sprites/scenery/Crystal.svg", x: 611, y: 465, size: 0.58, colors: pink},
        {source: "sprites/scenery/Lantern.svg", x: 185, y: 467, size: 0.55, colors: pink},
        {source: "sprites/scenery/Lantern.svg", x: 667, y: 497, size: 0.57, colors: pink},
        {source: "sprites/scenery/Crystal.svg", x: 168, y: 565, size: 0.52, colors: violet},
        {source: "sprites/scenery/DeadTree.svg", x: 647, y: 624, size: 0.51},
        {source: "sprites/scenery/Crystal.svg", x: 459, y: 752, size: 0.54, colors: pink},
        {source: "sprites/scenery/Crystal.svg", x: 375, y: 763, size: 0.59, colors: violet},
        {source: "sprites/scenery/DeadTree.svg", x: 98, y: 766, size: 0.56},
        {source: "sprites/scenery/DeadTree.svg", x: 220, y: 802, size: 0.61},
        {source: "sprites/scenery/Lantern.svg", x: 300, y: 809, size: 0.53, colors: pink},
        {source: "sprites/scenery/Crystal.svg", x: 107, y: 843, size: 0.59, colors: violet}
    ]
}

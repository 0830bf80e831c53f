Arena {
    readonly property var needles: ({main: "#3f9ab0", light: "#f4fcff", dark: "#2b7896"})
    readonly property var crystal: ({main: "#8fdcff", light: "#ffffff", dark: "#55b0ec"})
    readonly property var snow: ({main: "#f4fcff", light: "#ffffff", dark: "#c4dcf2"})

    usualBoard: Qt.size(5, 8)
    nearGround: "#a8d4f0"
    farGround: "#78b0dc"
    frame: ({main: "#8fb4dc", light: "#c4e0f6", dark: "#6288ba"})
    // Lighter tiles would flicker behind dark champions that run.
    playerTiles: ({main: "#b4d2ea", light: "#cfe6f6", dark: "#9fc2de"})
    enemyTiles: ({main: "#a9b6e0", light: "#c2ccf0", dark: "#96a5d4"})
    drifting: "sprites/scenery/Snow.svg"
    driftDirection: 95
    driftSpeed: 45
    scenery: [ // Scenery.qml explains the positions.
        {source: "sprites/scenery/Pine.svg", across: -4.9, behind: 4.3, size: 1.6, colors: needles},
        {source: "sprites/scenery/Pine.svg", across: -2.2, behind: 5, size: 1.6, colors: needles, isMirrored: true},
        {source: "sprites/scenery/Pine.svg", across: 0.3, behind: 4.5, size: 1.6, colors: needles},
        {source: "sprites/scenery/Pine.svg", across: 2.6, behind: 5.3, size: 1.6, colors: needles, isMirrored: true},
        {source: "sprites/scenery/Pine.svg", across: 5.2, behind: 4.6, size: 1.6, colors: needles},

        {source: "sprites/scenery/Pine.svg", across: -3.9, behind: 2, size: 1.5, colors: needles},
        {source: "sprites/scenery/Pine.svg", across: -2.5, behind: 1.5, size: 1.5, colors: needles},
        {source: "sprites/scenery/Pine.svg", across: -1.3, behind: 2.4, size: 1.4, colors: needles},
        {source: "sprites/scenery/Pine.svg", across: 0.9, behind: 2.2, size: 1.5, colors: needles},
        {source: "sprites/scenery/Pine.svg", across: 4, behind: 1.9, size: 1.5, colors: needles},
        {source: "sprites/scenery/Crystal.svg", across: -0.3, behind: 1.3, colors: crystal, size: 1.1},
        {source: "sprites/scenery/Crystal.svg", beside: -2.7, along: 1.4, colors: crystal, size: 0.85},
        {source: "sprites/scenery/Crystal.svg", beside: 0.95, along: 0.4, colors: crystal, size: 0.85,
            isMirrored: true},
        {source: "sprites/scenery/Pine.svg", beside: -1.4, along: -1, colors: needles},
        {source: "sprites/scenery/Pine.svg", beside: 2.7, along: 2.2, colors: needles},
        {source: "sprites/scenery/Crystal.svg", beside: 0.72, before: 0.55, colors: crystal},
        {source: "sprites/scenery/Rock.svg", beside: 1.4, before: 0.2, colors: snow}
    ]
}

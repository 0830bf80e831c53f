Arena {
    readonly property var violet: ({main: "#a86af0", light: "#f0c8ff", dark: "#6a3fc0"})
    readonly property var pink: ({main: "#ff7ad8", light: "#ffd0f4", dark: "#c0409e"})
    readonly property var light: ({main: "#ff8df0"})

    nearGround: "#35246a"
    farGround: "#241a4e"
    frame: ({main: "#6a55a0", light: "#9a84d0", dark: "#463478"})
    playerTiles: ({main: "#b0a0e0", light: "#cabcf2", dark: "#9a88d0"})
    enemyTiles: ({main: "#d09ad0", light: "#e8b8e6", dark: "#ba84bc"})
    drifting: "sprites/scenery/Wisp.svg"
    driftSpeed: 22
    scenery: [ // Scenery.qml explains the positions.
        {source: "sprites/scenery/Crystal.svg", across: -4.9, behind: 4.3, size: 1.6, colors: violet},
        {source: "sprites/scenery/Crystal.svg", across: -2.2, behind: 5, size: 1.6, colors: violet, isMirrored: true},
        {source: "sprites/scenery/Crystal.svg", across: 0.3, behind: 4.5, size: 1.6, colors: violet},
        {source: "sprites/scenery/Crystal.svg", across: 2.6, behind: 5.3, size: 1.6, colors: violet, isMirrored: true},
        {source: "sprites/scenery/Crystal.svg", across: 5.2, behind: 4.6, size: 1.6, colors: violet},

        {source: "sprites/scenery/DeadTree.svg", across: -3.1, behind: 1.9, size: 1.4},
        {source: "sprites/scenery/Crystal.svg", across: -1.7, behind: 1.5, colors: violet, size: 1.4},
        {source: "sprites/scenery/Crystal.svg", across: -0.4, behind: 2.4, colors: pink, size: 1.5, isMirrored: true},
        {source: "sprites/scenery/DeadTree.svg", across: 1, behind: 2.2, size: 1.3, isMirrored: true},
        {source: "sprites/scenery/Crystal.svg", across: 3.9, behind: 1.9, colors: violet, size: 1.4},
        {source: "sprites/scenery/Crystal.svg", beside: -2.7, along: 1.8, colors: pink, size: 0.8},
        {source: "sprites/scenery/Crystal.svg", beside: 2.7, along: 1, colors: violet, size: 0.9},
        {source: "sprites/scenery/Lantern.svg", beside: -0.75, along: -2.2, colors: light},
        {source: "sprites/scenery/Lantern.svg", beside: 0.75, along: -2.2, colors: light, isMirrored: true},
        {source: "sprites/scenery/Crystal.svg", beside: 1.4, before: 0.2, colors: pink, size: 0.8},
        {source: "sprites/scenery/Crystal.svg", beside: 0.72, before: 0.55, colors: violet}
    ]
}

Arena {
    readonly property var blue: ({main: "#5f8fe8", light: "#fff3e6", dark: "#3f62b4"})
    readonly property var red: ({main: "#e8684f", light: "#fff3e6", dark: "#b0463f"})
    readonly property var bannerRed: ({main: "#e8483f", dark: "#b5303e"})
    readonly property var stone: ({main: "#a79fd0", light: "#c9c4e6", dark: "#7f76b4"})

    nearGround: "#5a8a5a"
    farGround: "#3a6a62"
    frame: ({main: "#d79a5f", light: "#f2c084", dark: "#a86b41"})
    playerTiles: ({main: "#c4dca0", light: "#dcf0bc", dark: "#b0ca8c"})
    enemyTiles: ({main: "#e6c49a", light: "#f8dcb6", dark: "#d4ac80"})
    drifting: "sprites/scenery/Petal.svg"
    driftDirection: 60
    driftSpeed: 30
    scenery: [ // Scenery.qml explains the positions.
        {source: "sprites/scenery/Tree.svg", across: -4.9, behind: 4.3, size: 1.6},
        {source: "sprites/scenery/Tree.svg", across: -2.2, behind: 5, size: 1.6, isMirrored: true},
        {source: "sprites/scenery/Tree.svg", across: 0.3, behind: 4.5, size: 1.6},
        {source: "sprites/scenery/Tree.svg", across: 2.6, behind: 5.3, size: 1.6, isMirrored: true},
        {source: "sprites/scenery/Tree.svg", across: 5.2, behind: 4.6, size: 1.6},

        {source: "sprites/scenery/Tent.svg", across: -2.7, behind: 1.8, colors: blue, size: 1.3},
        {source: "sprites/scenery/Tent.svg", across: 0.3, behind: 2.1, colors: red, size: 1.3},
        {source: "sprites/scenery/Tree.svg", across: 3.9, behind: 2.4, size: 1.5},
        {source: "sprites/scenery/Tree.svg", across: -4.5, behind: 2.6, size: 1.5},
        {source: "sprites/scenery/Banner.svg", across: -1.2, behind: 1.1, colors: blue},
        {source: "sprites/scenery/Banner.svg", beside: -2.7, along: 1.2, colors: blue},
        {source: "sprites/scenery/Banner.svg", beside: 2.7, along: 1.2, colors: bannerRed},
        {source: "sprites/scenery/Torch.svg", beside: -0.7, along: -2.6, size: 1.1},
        {source: "sprites/scenery/Torch.svg", beside: 0.7, along: -2.6, size: 1.1},
        {source: "sprites/scenery/Tent.svg", beside: 0.9, before: 0.55, colors: blue, size: 0.9},
        {source: "sprites/scenery/Rock.svg", beside: 1.4, before: 0.2, colors: stone}
    ]
}

Arena {
    readonly property var cloth: ({main: "#e8483f", dark: "#b5303e"})
    readonly property var leaves: ({main: "#5fae6a", light: "#a8ec92", dark: "#3f8a5a", accent: "#ff8a7a"})
    readonly property var stone: ({main: "#a99ccb", light: "#c9bfe2", dark: "#8577ad"})

    usualBoard: Qt.size(5, 8)
    nearGround: "#55ad55"
    farGround: "#439c52"
    frame: ({main: "#d79a5f", light: "#f2c084", dark: "#a86b41"})
    playerTiles: ({main: "#b4e28e", light: "#d2f4ae", dark: "#97d07a"})
    enemyTiles: ({main: "#f4c89a", light: "#ffe0b8", dark: "#e5ae7e"})
    drifting: "sprites/scenery/Petal.svg"
    driftDirection: 60
    driftSpeed: 30
    scenery: [ // Scenery.qml explains the positions.
        {source: "sprites/scenery/Tower.svg", across: -4.9, behind: 4.9, size: 1.2},
        {source: "sprites/scenery/Tower.svg", across: -2.2, behind: 5.6, size: 1.2, isMirrored: true},
        {source: "sprites/scenery/Tower.svg", across: 0.3, behind: 5.1, size: 1.2},
        {source: "sprites/scenery/Tower.svg", across: 2.6, behind: 5.9, size: 1.2, isMirrored: true},
        {source: "sprites/scenery/Tower.svg", across: 5.2, behind: 5.2, size: 1.2},

        {source: "sprites/scenery/Wall.svg", across: -2.9, behind: 2.7, size: 1.25},
        {source: "sprites/scenery/Wall.svg", across: 0.85, behind: 2.7, size: 1.25},
        {source: "sprites/scenery/Wall.svg", across: 4.6, behind: 2.7, size: 1.25},
        {source: "sprites/scenery/Tower.svg", across: -2.4, behind: 2.3, size: 1.15},
        {source: "sprites/scenery/Tower.svg", across: 1.1, behind: 2.6, size: 1.1},
        {source: "sprites/scenery/Banner.svg", across: -1.9, behind: 1.5, colors: cloth},
        {source: "sprites/scenery/Banner.svg", across: 1.9, behind: 1.5, colors: cloth},
        {source: "sprites/scenery/Torch.svg", beside: -0.75, along: -2.2, size: 1.1},
        {source: "sprites/scenery/Torch.svg", beside: 0.75, along: -2.2, size: 1.1},
        {source: "sprites/scenery/Banner.svg", beside: -2.7, along: 1.5, colors: cloth},
        {source: "sprites/scenery/Banner.svg", beside: 2.7, along: 1.5, colors: cloth},
        {source: "sprites/scenery/Bush.svg", beside: 1.4, before: 0.2, colors: leaves},
        {source: "sprites/scenery/Rock.svg", beside: 0.72, before: 0.55, colors: stone}
    ]
}

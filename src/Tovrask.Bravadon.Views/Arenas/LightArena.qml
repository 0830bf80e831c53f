Arena {
    usualBoard: Qt.size(5, 8)
    nearGround: "#9fb4f0"
    farGround: "#cfe0ff"
    frame: ({main: "#ffd97a", light: "#fff0b8", dark: "#e0a83c"})
    playerTiles: ({main: "#ecd798", light: "#f8e8b8", dark: "#d9c07e"})
    enemyTiles: ({main: "#c9bbe6", light: "#dccff2", dark: "#b5a6d6"})
    drifting: "sprites/scenery/Mote.svg"
    driftSpeed: 22
    scenery: [ // Scenery.qml explains the positions.
        {source: "sprites/scenery/Column.svg", across: -4.9, behind: 4.3, size: 1.2},
        {source: "sprites/scenery/Column.svg", across: -2.2, behind: 5, size: 1.2, isMirrored: true},
        {source: "sprites/scenery/Column.svg", across: 0.3, behind: 4.5, size: 1.2},
        {source: "sprites/scenery/Column.svg", across: 2.6, behind: 5.3, size: 1.2, isMirrored: true},
        {source: "sprites/scenery/Column.svg", across: 5.2, behind: 4.6, size: 1.2},

        {source: "sprites/scenery/Cloud.svg", across: -3.2, behind: 3.2, size: 1.4, floats: true},
        {source: "sprites/scenery/Cloud.svg", across: 0.6, behind: 3.5, size: 1.5, isMirrored: true, floats: true},
        {source: "sprites/scenery/Cloud.svg", across: 4, behind: 2.8, size: 1.3, floats: true},
        {source: "sprites/scenery/Column.svg", across: -2.8, behind: 1.4, size: 1.2},
        {source: "sprites/scenery/Column.svg", across: -1.4, behind: 1.9, size: 1.2},
        {source: "sprites/scenery/Column.svg", across: 0.1, behind: 1.9, size: 1.2},
        {source: "sprites/scenery/Column.svg", across: 3.6, behind: 1.6, size: 1.2},
        {source: "sprites/scenery/Cloud.svg", across: -2, behind: 0.8, size: 0.8, floats: true},
        {source: "sprites/scenery/Column.svg", beside: -0.9, along: 0.4},
        {source: "sprites/scenery/Column.svg", beside: 0.9, along: 0.4},
        {source: "sprites/scenery/Cloud.svg", beside: -1, along: -2.6, size: 0.8, floats: true},
        {source: "sprites/scenery/Cloud.svg", beside: 1, along: -1.8, size: 0.8, floats: true},
        {source: "sprites/scenery/Cloud.svg", beside: 1.4, before: 0.2, floats: true},
        {source: "sprites/scenery/Cloud.svg", beside: 0.72, before: 0.55, isMirrored: true, floats: true}
    ]
}

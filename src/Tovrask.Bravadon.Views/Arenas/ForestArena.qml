Arena {
    readonly property var leaves: ({main: "#45b96a", light: "#a8ec92", dark: "#2a8a5a", accent: "#ff6a5a"})

    nearGround: "#3f8a5a"
    farGround: "#1f5a52"
    frame: ({main: "#d79a5f", light: "#f2c084", dark: "#a86b41"})
    playerTiles: ({main: "#a8e08a", light: "#c4f0a4", dark: "#8ecf7a"})
    enemyTiles: ({main: "#e8d08a", light: "#f8e6ac", dark: "#d6ba72"})
    drifting: "sprites/scenery/Leaf.svg"
    driftDirection: 70
    driftSpeed: 35
    scenery: [ // Scenery.qml explains the positions.
        {source: "sprites/scenery/Tree.svg", across: -4.9, behind: 4.3, size: 1.6},
        {source: "sprites/scenery/Tree.svg", across: -2.2, behind: 5, size: 1.6, isMirrored: true},
        {source: "sprites/scenery/Tree.svg", across: 0.3, behind: 4.5, size: 1.6},
        {source: "sprites/scenery/Tree.svg", across: 2.6, behind: 5.3, size: 1.6, isMirrored: true},
        {source: "sprites/scenery/Tree.svg", across: 5.2, behind: 4.6, size: 1.6},

        {source: "sprites/scenery/Tree.svg", across: -4.2, behind: 2.4, size: 1.5},
        {source: "sprites/scenery/Tree.svg", across: -2.9, behind: 1.6, size: 1.6},
        {source: "sprites/scenery/Tree.svg", across: -1.5, behind: 2.5, size: 1.5},
        {source: "sprites/scenery/Tree.svg", across: -0.3, behind: 1.7, size: 1.5},
        {source: "sprites/scenery/Tree.svg", across: 1.2, behind: 2.5, size: 1.5},
        {source: "sprites/scenery/Tree.svg", across: 4.3, behind: 2.2, size: 1.6},
        {source: "sprites/scenery/Bush.svg", across: -2.1, behind: 0.85, colors: leaves},
        {source: "sprites/scenery/Bush.svg", across: 0.7, behind: 0.85, colors: leaves, size: 0.8, isMirrored: true},
        {source: "sprites/scenery/Bush.svg", beside: -2.7, along: 1.8, colors: leaves, size: 0.9},
        {source: "sprites/scenery/Bush.svg", beside: 2.7, along: 2.4, colors: leaves, size: 0.9},
        {source: "sprites/scenery/Tree.svg", beside: -1.5, along: -0.4, size: 1.2},
        {source: "sprites/scenery/Tree.svg", beside: 1.5, along: 0.2, size: 1.2},
        {source: "sprites/scenery/Bush.svg", beside: 1.5, before: 0.2, colors: leaves, size: 0.8, isMirrored: true},
        {source: "sprites/scenery/Bush.svg", beside: 0.72, before: 0.55, colors: leaves, size: 1.2}
    ]
}

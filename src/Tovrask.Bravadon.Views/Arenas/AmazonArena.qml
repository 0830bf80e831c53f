Arena {
    readonly property var leaves: ({main: "#4fb04a", light: "#b4f08a", dark: "#2f8548", accent: "#ffd24a"})

    nearGround: "#7fae52"
    farGround: "#3f8058"
    frame: ({main: "#d9b382", light: "#f2d4a6", dark: "#a8804e"})
    playerTiles: ({main: "#f0dca0", light: "#fff0c0", dark: "#dec686"})
    enemyTiles: ({main: "#b4dc9a", light: "#d0f0b4", dark: "#9ec886"})
    drifting: "sprites/scenery/Leaf.svg"
    driftDirection: 70
    driftSpeed: 30
    scenery: [ // Scenery.qml explains the positions.
        {source: "sprites/scenery/Palm.svg", across: -4.9, behind: 4.3, size: 1.4},
        {source: "sprites/scenery/Palm.svg", across: -2.2, behind: 5, size: 1.4, isMirrored: true},
        {source: "sprites/scenery/Palm.svg", across: 0.3, behind: 4.5, size: 1.4},
        {source: "sprites/scenery/Palm.svg", across: 2.6, behind: 5.3, size: 1.4, isMirrored: true},
        {source: "sprites/scenery/Palm.svg", across: 5.2, behind: 4.6, size: 1.4},

        {source: "sprites/scenery/Palm.svg", across: -3.5, behind: 1.8, size: 1.3},
        {source: "sprites/scenery/Idol.svg", across: -1.5, behind: 1.6, size: 1.4},
        {source: "sprites/scenery/Palm.svg", across: -0.1, behind: 2.4, size: 1.3, isMirrored: true},
        {source: "sprites/scenery/Palm.svg", across: 1.4, behind: 2, size: 1.3},
        {source: "sprites/scenery/Palm.svg", across: 4.2, behind: 1.9, size: 1.3, isMirrored: true},
        {source: "sprites/scenery/Bush.svg", across: -2.6, behind: 0.9, colors: leaves},
        {source: "sprites/scenery/Bush.svg", across: 0.5, behind: 0.9, colors: leaves, size: 0.9},
        {source: "sprites/scenery/Palm.svg", beside: -1.3, along: -1.2, size: 0.9},
        {source: "sprites/scenery/Palm.svg", beside: 2.7, along: 1, size: 0.9, isMirrored: true},
        {source: "sprites/scenery/Idol.svg", beside: 0.9, along: -1.8, size: 0.6},
        {source: "sprites/scenery/Bush.svg", beside: -1, along: -2, colors: leaves, size: 0.8},
        {source: "sprites/scenery/Idol.svg", beside: 0.72, before: 0.55, size: 0.8},
        {source: "sprites/scenery/Bush.svg", beside: 1.4, before: 0.2, colors: leaves}
    ]
}

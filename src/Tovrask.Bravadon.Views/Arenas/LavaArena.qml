Arena {
    readonly property var fire: ({main: "#ff8a2e", light: "#ffe04a", dark: "#c83a3c"})
    readonly property var rock: ({main: "#6d5a74", light: "#8d7690", dark: "#4c3b58", accent: "#ff9a3a"})

    nearGround: "#5a2f48"
    farGround: "#3c2038"
    frame: ({main: "#7a6382", light: "#a08aa8", dark: "#55405e"})
    playerTiles: ({main: "#c8a09a", light: "#e0bcb2", dark: "#b48a86"})
    enemyTiles: ({main: "#f0b87c", light: "#ffd49c", dark: "#dfa268"})
    drifting: "sprites/scenery/Ember.svg"
    driftSpeed: 60
    scenery: [ // Scenery.qml explains the positions.
        {source: "sprites/scenery/Spike.svg", across: -4.9, behind: 4.3, size: 1.9, colors: rock},
        {source: "sprites/scenery/Spike.svg", across: -2.2, behind: 5, size: 1.9, colors: rock, isMirrored: true},
        {source: "sprites/scenery/Spike.svg", across: 0.3, behind: 4.5, size: 1.9, colors: rock},
        {source: "sprites/scenery/Spike.svg", across: 2.6, behind: 5.3, size: 1.9, colors: rock, isMirrored: true},
        {source: "sprites/scenery/Spike.svg", across: 5.2, behind: 4.6, size: 1.9, colors: rock},

        {source: "sprites/scenery/Pool.svg", across: 1.6, behind: 1.9, colors: fire, size: 1.5, isFlat: true},
        {source: "sprites/scenery/Pool.svg", across: -3.2, behind: 1.2, colors: fire, size: 1.2, isFlat: true},
        {source: "sprites/scenery/Pool.svg", across: 2.3, before: 1.9, colors: fire, size: 1.3, isFlat: true},
        {source: "sprites/scenery/Spike.svg", across: -2.6, behind: 2.4, colors: rock, size: 1.7},
        {source: "sprites/scenery/Spike.svg", across: -1.2, behind: 1.8, colors: rock, size: 1.3, isMirrored: true},
        {source: "sprites/scenery/Spike.svg", across: 0.3, behind: 2.9, colors: rock, size: 1.8},
        {source: "sprites/scenery/Spike.svg", across: 4, behind: 2.2, colors: rock, size: 1.6, isMirrored: true},
        {source: "sprites/scenery/Spike.svg", beside: -2.7, along: 1.2, colors: rock},
        {source: "sprites/scenery/Spike.svg", beside: 2.7, along: 1.8, colors: rock, isMirrored: true},
        {source: "sprites/scenery/Torch.svg", beside: -0.7, along: -2.4, size: 1.1},
        {source: "sprites/scenery/Torch.svg", beside: 0.7, along: -2.4, size: 1.1},
        {source: "sprites/scenery/Rock.svg", beside: 1.4, before: 0.2, colors: rock},
        {source: "sprites/scenery/Spike.svg", beside: 0.72, before: 0.55, colors: rock, size: 0.9}
    ]
}

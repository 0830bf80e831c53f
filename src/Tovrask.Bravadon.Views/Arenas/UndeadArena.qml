Arena {
    readonly property var light: ({main: "#8dff7a"})

    usualBoard: Qt.size(5, 8)
    nearGround: "#37606a"
    farGround: "#2a4258"
    frame: ({main: "#7d7a8e", light: "#a8a5ba", dark: "#55526a"})
    playerTiles: ({main: "#a3d0a2", light: "#c2e8ba", dark: "#88b890"})
    enemyTiles: ({main: "#c4a8d8", light: "#dcc6ec", dark: "#aa8ec2"})
    drifting: "sprites/scenery/Wisp.svg"
    driftSpeed: 18
    scenery: [ // Scenery.qml explains the positions.
        {source: "sprites/scenery/DeadTree.svg", across: -4.9, behind: 4.3, size: 1.4},
        {source: "sprites/scenery/DeadTree.svg", across: -2.2, behind: 5, size: 1.4, isMirrored: true},
        {source: "sprites/scenery/DeadTree.svg", across: 0.3, behind: 4.5, size: 1.4},
        {source: "sprites/scenery/DeadTree.svg", across: 2.6, behind: 5.3, size: 1.4, isMirrored: true},
        {source: "sprites/scenery/DeadTree.svg", across: 5.2, behind: 4.6, size: 1.4},

        {source: "sprites/scenery/DeadTree.svg", across: -2.2, behind: 1.6, size: 1.35},
        {source: "sprites/scenery/DeadTree.svg", across: 0.9, behind: 2.3, size: 1.2, isMirrored: true},
        {source: "sprites/scenery/Tombstone.svg", across: -1.1, behind: 0.9},
        {source: "sprites/scenery/Tombstone.svg", across: -0.1, behind: 1.5, size: 0.9},
        {source: "sprites/scenery/Tombstone.svg", across: 0.7, behind: 0.8, size: 0.95},
        {source: "sprites/scenery/Tombstone.svg", across: 3.1, behind: 1.7},
        {source: "sprites/scenery/Tombstone.svg", across: -3.4, behind: 0.7},
        {source: "sprites/scenery/Lantern.svg", beside: -2.7, along: 2.6, colors: light},
        {source: "sprites/scenery/Lantern.svg", beside: 0.8, along: 0.2, colors: light, isMirrored: true},
        {source: "sprites/scenery/Lantern.svg", beside: -0.75, along: -2.4, colors: light},
        {source: "sprites/scenery/Tombstone.svg", beside: 1.4, before: 0.2, size: 1.1},
        {source: "sprites/scenery/Tombstone.svg", beside: 0.72, before: 0.55}
    ]
}

import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views

BoardWorldView {
    id: board
    sortingOffset: 900 // below all figures, above the arena
    boardGuidelines: guidelines
    tilePrefab: TileWorldView {
        isFlat: true
        universalColor: "#ffffa800" // for tiles that an artifact or a synergy affects
        rangeHighlightColor: "#a0fff3a8"
        positionHighlightColor: "#ff46e8ff"
        errorHighlightColor: "#c8ff5a4a"
        rewardHighlightColor: "#c8c88aff"
        opponentHighlightColor: "#e0ff7a5a"
        tileSprite: sprite
        rewardParticleSystem: sparks

        ImageComponent { id: sprite; anchors.centerIn: parent; source: "sprites/arenas/TileLight.svg" }
        Particles {
            id: sparks
            active: false
            playsWhenEnabled: true
            sources: ["sprites/effects/Star.svg"]
            rate: 5
            area: Qt.size(90, 90)
            speed: 30
            size: 14
            opacities: [0, 0, 0.5, 1, 1, 0]
        }
    }

    BoardGuidelines {
        id: guidelines; active: false; columns: board.boardSize.width; rows: board.boardSize.height
    }
    PoolableComponent { growsOnDemand: true } // The game uses released boards again.
}

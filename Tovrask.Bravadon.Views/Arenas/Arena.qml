import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views

// What all arenas share. A theme gives it colours and puts things around the board.
ArenaWorldView {
    id: arena

    default property alias scenery: surroundings.data
    property color nearGround: "#3f2b78"
    property color farGround: "#5a3d9e"
    property var frame: ({main: "#d79a5f", light: "#f2c084", dark: "#a86b41"})
    property var playerTiles: ({main: "#a8e08a", light: "#c4f0a4", dark: "#8ecf7a"})
    property var enemyTiles: ({main: "#f2b488", light: "#ffcda4", dark: "#e59e74"})
    readonly property size board: Qt.size(boardSize.width, boardSize.height)

    readonly property vector3d playerPlace: Qt.vector3d(0.55 - board.width / 2, 0, -board.height / 2 - 1.75)
    readonly property vector3d enemyPlace: Qt.vector3d(board.width / 2 - 0.55, 0, board.height / 2 + 0.6)

    // The camera sees the whole width of the board, whatever its size.
    readonly property real pitch: 52
    readonly property real distance: 5.4 + board.width * 2.75
    readonly property vector3d cameraPlace: Qt.vector3d(board.width / 2, distance * Math.sin(pitch * Math.PI / 180),
        board.height / 2 - 0.1 - distance * Math.cos(pitch * Math.PI / 180))

    sortingOffset: 1000 // below everybody who stands on it
    bottomTilesSide: nearHalf
    upperTilesSide: farHalf
    playerHeroTransform: playerHero
    enemyHeroTransform: enemyHero
    playerStandMesh: playerStand
    arenaMoodWorldView: mood
    tournamentCameraConfig: nearCamera
    tournamentTeamBCameraConfig: farCamera
    arenaTournamentPodiumViewConfig: podium
    startBattleTimeline: start
    resetBattleTimeline: reset

    data: [
        WorldObject {
            isFlat: true

            Rectangle {
                x: -3000
                y: -2400
                width: 6000
                height: 4200
                gradient: Gradient {
                    GradientStop { position: 0.25; color: arena.farGround }
                    GradientStop { position: 0.75; color: arena.nearGround }
                }
            }
        },
        WorldObject { id: surroundings },
        Ground { id: farHalf; isFar: true; board: arena.board; tiles: arena.enemyTiles; frame: arena.frame },
        Ground { id: nearHalf; board: arena.board; tiles: arena.playerTiles; frame: arena.frame },
        // The front of the platform goes down into the ground.
        WorldObject {
            localPosition: Qt.vector3d(0, 0, -arena.board.height / 2 - 0.35 - 0.4)

            ImageComponent {
                x: -width / 2
                width: (arena.board.width + 0.8) * 100
                height: 46
                border: 16
                source: "sprites/arenas/Front.svg"
                colors: arena.frame
            }
        },
        WorldObject { id: playerStand },
        WorldObject { id: playerHero },
        WorldObject {
            id: enemyHero
            localPosition: arena.enemyPlace
            localAngles: Qt.vector3d(0, 180, 0)
        },
        ArenaPodiumViewConfig { id: podium; standPosition: arena.playerPlace; heroPosition: arena.playerPlace },
        ArenaMoodWorldView {
            id: mood
            arenaVignette: vignette
            rainVfx: rain

            SceneObject { id: vignette; active: false }
            SceneObject { id: rain; active: false }
        },
        CameraConfig { id: nearCamera; rotation: Qt.vector3d(arena.pitch, 0, 0); position: arena.cameraPlace },
        CameraConfig {
            id: farCamera
            rotation: Qt.vector3d(arena.pitch, 180, 0)
            position: Qt.vector3d(arena.cameraPlace.x, arena.cameraPlace.y, arena.board.height - arena.cameraPlace.z)
        },
        Director {
            id: start
            asset: Timeline {
                duration: 0.9
                PropertyTrack { target: nearHalf; property: "distance"; keys: [0, 0, 0.15, -0.12, 0.3, 0.05, 0.4, 0] }
                PropertyTrack { target: farHalf; property: "distance"; keys: [0, 0, 0.15, 0.12, 0.3, -0.05, 0.4, 0] }
                SignalTrack {
                    target: arena
                    Signal { start: 0.4; method: "DispatchStartTransitionCompletedEvent" }
                    Signal { start: 0.6; method: "DispatchChampionsReadyTransitionCompletedEvent" }
                }
            }
        },
        Director {
            id: reset
            asset: Timeline {
                PropertyTrack { target: nearHalf; property: "distance"; keys: [0, 0, 0.4, 0] }
                PropertyTrack { target: farHalf; property: "distance"; keys: [0, 0, 0.4, 0] }
            }
        },
        PoolableComponent { numberOfInstances: 1; growsOnDemand: true }
    ]
}

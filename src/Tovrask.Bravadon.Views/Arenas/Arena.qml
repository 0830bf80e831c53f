import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// The base of all arenas. Each arena sets its own colours and puts things around the board.
ArenaWorldView {
    id: arena

    property color nearGround: "#3f2b78"
    property color farGround: "#5a3d9e"
    property var frame: ({main: "#d79a5f", light: "#f2c084", dark: "#a86b41"})
    property var playerTiles: ({main: "#a8e08a", light: "#c4f0a4", dark: "#8ecf7a"})
    property var enemyTiles: ({main: "#f2b488", light: "#ffcda4", dark: "#e59e74"})

    // The home screen shows the ground up to the horizon, where it is paler.
    readonly property color horizon: isAtHome ? Qt.tint(farGround, "#60c4d0ff") : farGround

    property var scenery: [] // what stands around the board: see Scenery
    property string drifting // a picture; many copies of it float through the air
    property real driftDirection: -90
    property real driftSpeed: 25

    property size usualBoard: Qt.size(7, 10) // in tiles; used until the game sets the board's size
    readonly property size board: boardSize.width > 0 ? Qt.size(boardSize.width, boardSize.height) : usualBoard
    readonly property vector3d boardMiddle: Qt.vector3d(0, 0, -0.35) // relative to the arena's own position
    readonly property real gap: 0.11 // distance from each half of the board to the middle before a battle

    // Heroes are larger on large boards, because these are seen from farther away.
    readonly property real heroSize: 0.08 + board.width * 0.12
    // The player's hero stands in front of the left half of the board, completely inside the window.
    readonly property vector3d playerPlace:
        Qt.vector3d(0.98 * heroSize - board.width / 2, 0, -board.height / 2 - 0.45 - 1.64 * heroSize)
    // The enemy's hero stands between the health bars of the back row and the battle's header.
    readonly property vector3d enemyPlace:
        Qt.vector3d(board.width / 2 - 0.4 * heroSize, 0, board.height / 2 + 0.65 + 0.38 * heroSize)

    // The camera sees the whole width of the board.
    readonly property real pitch: 58
    readonly property real distance: 5.4 + board.width * 2.75
    readonly property vector3d cameraPlace: Qt.vector3d(board.width / 2, distance * Math.sin(pitch * Math.PI / 180),
        board.height / 2 - 0.1 - distance * Math.cos(pitch * Math.PI / 180))

    // Before a battle the panels need room above and below the board, and the heroes stand beside it.
    readonly property vector3d preparationView: Qt.vector3d(0, -0.035 * distance, -0.335 * distance)
    readonly property vector3d preparationPlace:
        Qt.vector3d(-board.width / 2 - 0.42 - 0.75 * heroSize, 0, board.height / 2 - 1.5)
    readonly property vector3d enemyAside: Qt.vector3d(-preparationPlace.x, 0, preparationPlace.z).minus(enemyPlace)

    // On the home screen, the player's hero stands in the middle, and the camera is close.
    readonly property real homePitch: 24
    readonly property real homeDistance: 13
    readonly property vector3d homeView: Qt.vector3d(board.width / 2,
        0.65 + homeDistance * Math.sin(homePitch * Math.PI / 180),
        board.height / 2 - homeDistance * Math.cos(homePitch * Math.PI / 180))

    // Spots keep the ground from looking flat.
    readonly property var spots: [{across: -2.4, behind: 1.3}, {across: 0.8, behind: 2}, {across: 3.4, behind: 0.9},
        {across: -0.6, behind: 3.6}, {across: 1.8, before: 2.2}, {across: -2.4, before: 1.7},
        {across: 4.2, before: 1.4}]

    // On phones, the buttons of saved armies cover the area to the left of the near half.
    function liesUnderArmies(thing: var): bool {
        return StageSize.width < 820 && thing.beside < 0 && thing.beside > -2 && thing.along <= -1
    }

    function spotOf(place: var, index: int): var {
        return Object.assign({
            source: "sprites/scenery/Patch.svg",
            isFlat: true,
            size: 0.7 + index % 3 * 0.35,
            isMirrored: index % 2 === 1,
            colors: {main: Qt.lighter(place.before ? nearGround : farGround, 1.13)}
        }, place)
    }

    component Land: Rectangle {
        x: -3000
        y: -9000 // The ground reaches this far because the player can see far on the home screen.
        width: 6000
        height: 10800
    }

    component Podium: ImageComponent { x: -width / 2; y: -26; source: "sprites/arenas/Podium.svg" }

    component Sky: WorldObject {
        property alias color: air.color

        localPosition: Qt.vector3d(0, 0, 90) // at the end of the ground

        Rectangle { id: air; x: -3000; y: -3000; width: 6000; height: 3000 }
    }

    arenaMusicAudioData: "audio/music/Battle"
    sortingOffset: 1000 // drawn below everything that stands on the arena
    bottomTilesSide: nearHalf
    upperTilesSide: farHalf
    playerHeroTransform: playerHero
    enemyHeroTransform: enemyHero
    playerStandMesh: playerStand
    enemyStandMesh: enemyStand
    arenaMoodWorldView: mood
    tournamentCameraConfig: nearCamera
    tournamentTeamBCameraConfig: farCamera
    homeCameraConfig: homeCamera
    guildArenaHubCameraConfig: homeCamera
    arenaHomePodiumViewConfig: homePodium
    arenaTournamentPodiumViewConfig: podium
    arenaPreBattlePodiumViewConfig: preparationPodium
    startBattleTimeline: start
    resetBattleTimeline: reset
    battleOpponentInTimeline: opponentIn
    battleOpponentOutTimeline: opponentOut
    tutorialHeroSelectionTimeline: heroJoins
    halfArenaShowTimeline: halfShown
    halfArenaInspectTimeline: halfInspected
    lightOverlay: light
    arenaSeperator: separator

    WorldObject {
        isFlat: true
        sortingOffset: 500

        Land {
            gradient: Gradient {
                GradientStop { position: 0.3; color: arena.horizon }
                GradientStop { position: 0.7; color: arena.farGround }
                GradientStop { position: 0.89; color: arena.nearGround }
            }
        }
    }
    // On the home screen, tall windows also show the sky. Very tall windows also show the end of the ground.
    Sky { active: arena.isAtHome; sortingOffset: 490; color: arena.horizon }
    Scenery {
        active: arena.isAtHome
        sortingOffset: 460
        opacity: 0.35
        board: arena.board
        things: [{source: "sprites/scenery/Cloud.svg", across: -4.6, behind: 19, size: 2.4, floats: true},
            {source: "sprites/scenery/Cloud.svg", across: 5.4, behind: 23, size: 2.8, isMirrored: true, floats: true},
            {source: "sprites/scenery/Cloud.svg", across: 0.4, behind: 32, size: 2.6, floats: true}]
    }
    Scenery { sortingOffset: 450; board: arena.board; things: arena.spots.map(arena.spotOf) }
    Scenery {
        sortingOffset: 400; board: arena.board
        things: arena.scenery.filter(thing => !thing.before && !liesUnderArmies(thing))
    }

    Ground {
        id: farHalf; sortingOffset: 30; isFar: true; board: arena.board; tiles: arena.enemyTiles; frame: arena.frame
    }
    Ground {
        id: nearHalf
        sortingOffset: 30
        board: arena.board
        tiles: arena.playerTiles
        frame: arena.frame

        // The front of the platform goes from the frame down into the ground.
        WorldObject {
            localPosition: Qt.vector3d(0, 0, -arena.board.height / 2 - 0.73)

            ImageComponent {
                x: -width / 2
                width: arena.board.width * 100 + 2 * nearHalf.border
                height: 46
                border: 16
                source: "sprites/arenas/Front.svg"
                colors: arena.frame
            }
        }
    }

    Scenery { sortingOffset: -20; board: arena.board; things: arena.scenery.filter(thing => thing.before) }

    // Covers the opponent's half of the board and everything behind it.
    WorldObject {
        id: darkness
        active: false
        isFlat: true
        sortingOffset: 10 // The figures are drawn over the darkness, so that they stay clearly visible.
        localPosition: arena.boardMiddle

        Rectangle {
            x: -3000
            y: -height
            width: 6000
            height: 2400
            gradient: Gradient {
                GradientStop { position: 0.72; color: "#70260a4c" }
                GradientStop { position: 0.96; color: "#38260a4c" }
                GradientStop { position: 1; color: "#00260a4c" }
            }
        }
    }

    // While ranked play is selected, the home screen shows a night with torches.
    WorldObject {
        id: night
        isFlat: true
        opacity: 0
        visible: opacity > 0

        Land { id: shade; color: "#9a2a0838" }
    }
    Sky { active: arena.isAtHome; opacity: night.opacity; visible: night.visible; color: shade.color }
    Scenery {
        id: ornaments
        active: false
        board: arena.board
        things: [{source: "sprites/scenery/Torch.svg", across: -1.5, along: -0.5, size: 1.1},
            {source: "sprites/scenery/Torch.svg", across: 1.5, along: -0.5, size: 1.1}]
    }
    // On the home screen, light turns behind the hero.
    WorldObject {
        active: arena.isAtHome

        Rays { id: light; y: -130; size: 620; opacity: 0.55; secondsPerTurn: 60 }
    }
    WorldObject {
        id: playerStand
        Podium { colors: arena.frame }
    }
    WorldObject {
        id: arrival // HeroJoins moves this object.

        WorldObject { id: playerHero }
    }
    WorldObject {
        id: enemySide // The timelines move this object together with the opponent's half.

        WorldObject {
            active: !arena.isAtHome
            localPosition: arena.enemyPlace
            worldScale: arena.heroSize
            Podium { id: enemyStand; colors: arena.frame }
        }
        WorldObject {
            id: opponent // OpenArena moves this object.

            WorldObject {
                id: enemyHero
                localPosition: arena.enemyPlace
                worldScale: arena.heroSize
                localAngles: Qt.vector3d(0, 180, 0)
            }
        }
    }

    // The line where both halves of the board meet.
    WorldObject {
        localPosition: arena.boardMiddle

        SceneObject {
            id: separator
            active: false

            ImageComponent {
                id: bar
                x: -width / 2
                y: -height / 2
                width: arena.board.width * 100 + 112 // a little wider than both halves with their frames
                height: 28
                border: 13
                source: "sprites/arenas/Separator.svg"
                colors: arena.frame
            }
        }
        Particles {
            id: dust
            sources: ["sprites/effects/Dust.svg"]
            burst: 34
            area: Qt.size(arena.board.width * 100, 10)
            direction: -90
            spread: 170
            speed: 150
            drag: 0.9
            lifetime: 0.6
            size: 46
            sizes: [0, 0.5, 0.4, 1, 1, 0.7]
            opacities: [0, 1, 0.5, 0.9, 1, 0]
        }
    }

    Particles {
        y: -200
        sources: arena.drifting ? [arena.drifting] : []
        playsWhenEnabled: arena.drifting !== ""
        rate: 5
        area: Qt.size(arena.board.width * 160, arena.board.height * 130)
        direction: arena.driftDirection
        spread: 50
        speed: arena.driftSpeed
        lifetime: 5
        size: 16
        spin: 40
        opacities: [0, 0, 0.2, 0.9, 0.8, 0.9, 1, 0]
    }

    ArenaMoodWorldView {
        id: mood
        sky: sky
        arenaVignette: vignette
        arenaDarkSplit: darkness
        arenaOrnaments: ornaments
        enableRankedMoodDirector: nightfall
        disableRankedMoodDirector: daybreak
        rainVfx: rain
        rainSfx: "audio/weather/Rain"

        Director {
            id: nightfall
            asset: Timeline { PropertyTrack { target: night; property: "opacity"; keys: [0, 0, 0.5, 1] } }
        }
        Director {
            id: daybreak
            asset: Timeline { PropertyTrack { target: night; property: "opacity"; keys: [0, 1, 0.5, 0] } }
        }
        CanvasComponent {
            id: sky
            sortingOrder: -2 // above the world, below the bars of champions
            anchors.fill: parent

            ImageComponent {
                id: vignette
                active: false
                anchors.fill: parent
                source: "sprites/arenas/Vignette.svg"
            }
            Particles {
                id: rain
                active: false
                playsWhenEnabled: true
                x: parent.width / 2 + 100
                y: -40
                sources: ["sprites/effects/Rain.svg"]
                rate: 90
                area: Qt.size(parent.width * 1.4, 60)
                direction: 100
                spread: 0
                speed: 1500
                lifetime: 1.1
                size: 70
                pointsForward: true
            }
        }
    }
    ArenaPodiumViewConfig {
        id: podium
        standPosition: arena.playerPlace
        standScale: arena.heroSize
        heroPosition: arena.playerPlace
        heroScale: arena.heroSize
    }
    ArenaPodiumViewConfig {
        id: preparationPodium
        standPosition: arena.preparationPlace
        standScale: arena.heroSize
        heroPosition: arena.preparationPlace
        heroScale: arena.heroSize
    }
    ArenaPodiumViewConfig { id: homePodium; standScale: 1.5; heroScale: 1.55 }
    CameraConfig { id: homeCamera; rotation: Qt.vector3d(arena.homePitch, 0, 0); position: arena.homeView }
    CameraConfig { id: nearCamera; rotation: Qt.vector3d(arena.pitch, 0, 0); position: arena.cameraPlace }
    CameraConfig {
        id: farCamera
        rotation: Qt.vector3d(arena.pitch, 180, 0)
        position: Qt.vector3d(arena.cameraPlace.x, arena.cameraPlace.y, arena.board.height - arena.cameraPlace.z)
    }

    StartBattle {
        id: start; arena: arena; firstView: arena.preparationView; gap: arena.gap
        enemySide: enemySide; aside: arena.enemyAside; nearHalf: nearHalf; farHalf: farHalf; separator: bar; dust: dust
    }
    OpenArena {
        id: reset; lastView: arena.preparationView; gap: arena.gap
        enemySide: enemySide; aside: arena.enemyAside; nearHalf: nearHalf; farHalf: farHalf; opponent: opponent
        separator: bar
    }
    OpenArena {
        id: opponentIn; onlyOpponent: true; lastView: arena.preparationView; gap: arena.gap
        enemySide: enemySide; aside: arena.enemyAside; nearHalf: nearHalf; farHalf: farHalf; opponent: opponent
        separator: bar
    }
    OpponentOut {
        id: opponentOut; view: arena.preparationView; gap: arena.gap
        enemySide: enemySide; aside: arena.enemyAside; farHalf: farHalf; separator: bar
    }
    HeroJoins { id: heroJoins; view: arena.preparationView; hero: arrival }
    HalfArena {
        id: halfShown; lastView: Qt.vector3d(0, -0.12 * arena.distance, 0)
        enemySide: enemySide; farHalf: farHalf; separator: separator
    }
    HalfArena {
        id: halfInspected; lastView: Qt.vector3d(0, -0.14 * arena.distance, 0)
        enemySide: enemySide; farHalf: farHalf; separator: separator
    }
    PoolableComponent { growsOnDemand: true }
}

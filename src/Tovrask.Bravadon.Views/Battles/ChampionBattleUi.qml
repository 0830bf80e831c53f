import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Armies"
import "../Controls"

// The display above a champion's head. The point (0, 0) is the head.
ChampionBattleUiView {
    id: view

    // The rarity decides which badge of this folder is shown. Naming the folder here keeps its bundle open while this
    // template is used.
    readonly property string badges: "sprites/rarities/"
    // The size of the badge. On large boards, this view is scaled down, so the badge is larger to keep the level
    // readable.
    readonly property real boardBadge: Math.max(42, 35 / scale)
    property real fight: 0 // 1 during the battle: the level is hidden, and the badge makes room for the bars

    healthBarView: health
    delayedHealthBarView: lostHealth
    manaBarView: mana
    championlevelComponent: badge
    championLevelText: level
    staminaUiView: stamina
    backgroundImage: frame
    enemyBackgroundSprite: "sprites/battle/BarFrameEnemy.svg"
    playerBackgroundSprite: "sprites/battle/BarFramePlayer.svg"
    battleDirector: begin
    hubDirector: appear

    SceneObject {
        id: bars
        x: -width / 2
        y: -height
        width: 88
        height: 22

        ImageComponent { id: frame }

        HealthBarUiView {
            id: lostHealth
            x: 18
            y: 4
            delay: 0.25
            speed: 7
            fillBarImage: lostFill
            ImageComponent { id: lostFill; objectName: "lostHealth"; source: "sprites/battle/HealthLost.svg" }
        }
        HealthBarUiView {
            id: health
            x: lostHealth.x
            y: lostHealth.y
            minWidthPercentage: 0.04 // keeps very low health visible
            fillBarImage: healthFill
            allyHpBarImage: "sprites/battle/HealthPlayer.svg"
            enemyHpBarImage: "sprites/battle/HealthEnemy.svg"
            ImageComponent { id: healthFill; objectName: "health" }
        }
        ManaBarUiView {
            id: mana
            x: 18
            y: 15
            fillBar: manaFill
            useManaTimeline: manaUsed
            ImageComponent { id: manaFill; objectName: "mana"; source: "sprites/battle/Mana.svg" }
            ImageComponent { id: manaFlash; opacity: 0; source: "sprites/battle/ManaFlash.svg" }
            Director {
                id: manaUsed
                clock: Director.Unscaled // The flash must also fade out while a tutorial pauses the battle.
                asset: Timeline { PropertyTrack { target: manaFlash; property: "opacity"; keys: [0, 1, 0.35, 0] } }
            }
        }

        ImageComponent {
            id: badge
            x: 8 - width / 2
            y: 9 - height / 2
            width: view.boardBadge + (26 - view.boardBadge) * view.fight // shrinks to 26 for the battle
            height: width
            keepsShape: true
        }
        TextComponent {
            id: level
            anchors.centerIn: badge
            opacity: 1 - view.fight
            font.pixelSize: view.boardBadge * 0.65
            font.weight: Font.Black
            outlineColor: Theme.ink
            outlineWidth: 2
        }
        ChampionStamina { id: stamina; x: (bars.width - width) / 2; y: -22; active: false }
    }

    Director {
        id: appear
        asset: Timeline {
            // The bars do not fade in, because the animation would stop if a screen covered them.
            PropertyTrack { target: bars; property: "opacity"; keys: [0, 1] }
            PropertyTrack { target: view; property: "fight"; keys: [0, 0] }
        }
    }
    Director {
        id: begin
        asset: Timeline {
            PropertyTrack { target: bars; property: "opacity"; keys: [0, 0, 0.2, 1] }
            PropertyTrack { target: view; property: "fight"; keys: [0, 0, 0.2, 1] }
        }
    }
    PoolableComponent { growsOnDemand: true }
}

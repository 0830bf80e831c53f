import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Home"
import "../RankedMode"

BattlePlayerInfoPanel {
    id: panel
    heroStats: stats
    artifactList: artifacts
    synergyList: synergies
    addFriendButton: befriend
    friendRequestSentButton: asked
    rank: badge
    width: stats.width
    height: stats.height

    // The badge is below the health bar. If a button takes that place, the badge is beside the button.
    RankBadge {
        id: badge

        readonly property bool isBesideButton: befriend.active || asked.active
        // The distance from the outer edge of the hero's picture. The health bar begins at 112.
        readonly property real fromHero: isBesideButton ? befriend.width + Theme.gapTiny : 112

        active: false
        x: panel.isEnemy ? panel.width - fromHero - width : fromHero
        y: panel.height + (isBesideButton ? Theme.gapSmall : -14)
        size: 64
        glow: 0.7
    }
    HeroDetails { id: stats; isMirrored: panel.isEnemy; colors: panel.isEnemy ? Theme.enemy : Theme.player }
    // The view needs these two lists, but they are never shown.
    BattleIconList { id: artifacts; active: false }
    BattleIconList { id: synergies; active: false }
    Button {
        id: befriend
        active: false
        x: panel.isEnemy ? panel.width - width : 0 // keeps the middle free for the winner's crown
        y: panel.height + Theme.gapTiny
        width: 190
        height: 60
        look: Button.Blue
        size: Theme.fontSmall
        key: "battle_over.add_friend"
    }
    Tag {
        id: asked; active: false; x: befriend.x; y: befriend.y; width: befriend.width; label.size: Theme.fontSmall
        key: "battle_over.request_sent"
    }
}

import Host.Qt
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

    readonly property real below: height + Theme.gapSmall

    // Under the bar of the health, or beside the button that takes that place.
    RankBadge {
        id: badge

        readonly property bool isBesideButton: befriend.active || asked.active
        readonly property real fromHero: isBesideButton ? befriend.width + Theme.gapTiny : 112 // from the outer edge of the hero's picture

        active: false
        x: panel.isEnemy ? panel.width - fromHero - width : fromHero
        y: isBesideButton ? panel.below : panel.below - 26
        size: 64
        glow: 0.7
    }
    HeroDetails { id: stats; isMirrored: panel.isEnemy; colors: panel.isEnemy ? Theme.enemy : Theme.player }
    BattleIconList { id: artifacts; active: false; y: panel.below }
    BattleIconList { id: synergies; active: false; y: artifacts.y + artifacts.height }
    Button {
        id: befriend
        active: false
        x: panel.isEnemy ? panel.width - width : 0 // The winner's crown has the middle.
        y: panel.height + Theme.gapTiny
        width: 190
        height: 60
        look: Button.Blue
        size: Theme.fontSmall
        key: "battle_over.add_friend"
    }
    Tag { id: asked; active: false; x: befriend.x; y: befriend.y; width: befriend.width; label.size: Theme.fontSmall; key: "battle_over.request_sent" }
}

import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Rewards"

BattlePassUnclaimedRewardsPopupStateUiView {
    hasOverlayBackground: true
    closeButton: popup.closeButton
    confirmButton: claim
    titleText: popup.title
    rewardPrefab: RewardIcon { size: 124 }
    rewardHolder: rewards
    moreRewardsText: more

    anchors.fill: parent

    Popup {
        id: popup
        buttons: Button { id: claim; width: 340; look: Button.Yellow; key: "battle_pass.claim_all" }

        Showcase {
            height: 170
            Icon { anchors.centerIn: parent; size: 190; source: "sprites/battlePass/Ticket.svg"; colors: Theme.yellow }
        }
        Paragraph { key: "battle_pass.rewards_wait"; alignment: Qt.AlignHCenter }
        Well {
            width: parent.width
            height: rewards.height + 2 * Theme.gap
            Grid { id: rewards; anchors.centerIn: parent; columns: 4; spacing: Theme.gapSmall }
        }
        Label { id: more; width: parent.width; alignment: Qt.AlignHCenter; color: Theme.gold }
    }
}

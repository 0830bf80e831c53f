import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Rewards"

QuestRewardsClaimStateUiView {
    hasOverlayBackground: true
    claimButton: claim
    dailyDescription: daily
    weeklyDescription: weekly
    amountText: amount

    anchors.fill: parent

    Popup {
        titleKey: "quest.leftover_title"
        closeButton.active: false
        buttons: Button { id: claim; width: 320; look: Button.Yellow; key: "battle_pass.claim" }

        Showcase {
            Icon { x: -width / 2; y: -110; size: 190; source: "sprites/currencies/BattlePoint.svg" }
            Label {
                id: amount; x: -width / 2; y: 44; width: 300; height: 84; size: Theme.fontHuge
                alignment: Qt.AlignCenter
            }
        }
        Paragraph { id: daily; key: "quest.leftover_daily"; alignment: Qt.AlignHCenter }
        Paragraph { id: weekly; key: "quest.leftover_weekly"; alignment: Qt.AlignHCenter }
    }
}

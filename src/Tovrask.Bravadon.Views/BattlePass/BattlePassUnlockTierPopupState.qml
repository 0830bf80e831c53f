import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Rewards"

BattlePassUnlockTierPopupStateUiView {
    hasOverlayBackground: true
    closeButton: popup.closeButton
    confirmButton: buy
    tierIcon: tier

    anchors.fill: parent

    Popup {
        id: popup
        titleKey: "battle_pass.unlock_tier"
        buttons: Button { id: buy; width: 300; isCostly: true; look: Button.Green }

        Showcase { TierShield { id: tier; anchors.centerIn: parent; size: 190; colors: Theme.yellow } }
        Paragraph { key: "battle_pass.unlock_tier_explanation"; alignment: Qt.AlignHCenter }
    }
}

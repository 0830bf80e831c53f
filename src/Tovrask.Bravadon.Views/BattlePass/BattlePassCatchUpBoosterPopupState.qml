import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Rewards"

BattlePassCatchUpBoosterPopupStateUiView {
    hasOverlayBackground: true
    closeButton: popup.closeButton
    confirmButton: done
    tiersPanel: tiers
    // The tags are as wide as the content of a popup.
    tierTextPrefab: Tag { width: 576; height: 64; colors: Theme.well }
    currentTierTextPrefab: Tag {
        width: 576
        height: 72
        colors: Theme.well
        label.size: 32
        label.color: Theme.good

        Icon { x: Theme.gapSmall; y: 8; size: 52; source: "sprites/symbols/Chosen.svg" }
    }

    anchors.fill: parent

    Popup {
        id: popup
        titleKey: "battle_pass.catch_up_title"
        buttons: Button { id: done; look: Button.Green; key: "battle_pass.failsafe_okay" }

        Showcase {
            height: 150
            Icon { anchors.centerIn: parent; size: 150; source: "sprites/battlePass/Boost.svg" }
        }
        Paragraph { key: "battle_pass.booster_explanation"; alignment: Qt.AlignHCenter }
        Column { id: tiers; spacing: Theme.gapSmall }
    }
}

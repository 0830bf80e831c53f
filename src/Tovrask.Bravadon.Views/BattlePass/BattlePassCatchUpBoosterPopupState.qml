import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Rewards"

BattlePassCatchUpBoosterPopupStateUiView {
    hasOverlayBackground: true
    closeButton: popup.closeButton
    confirmButton: done
    tiersPanel: tiers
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
            Icon { x: -75; y: -75; size: 150; source: "sprites/battlePass/Boost.svg" }
        }
        Paragraph { key: "battle_pass.booster_explanation"; alignment: Qt.AlignHCenter }
        Column { id: tiers; spacing: Theme.gapSmall }
    }
}

import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Rewards"

BattlePassPopupStateUiView {
    hasOverlayBackground: true
    closeButton: popup.closeButton
    confirmButton: buy
    timer: ending

    anchors.fill: parent

    Popup {
        id: popup
        titleKey: "battle_pass.late_title"
        buttons: Button { id: buy; width: 340; look: Button.Green; key: "battle_pass.late_confirm" }

        Showcase {
            height: 170
            Icon { anchors.centerIn: parent; size: 160; source: "sprites/symbols/Clock.svg" }
        }
        Countdown {
            id: ending
            x: (parent.width - width) / 2; width: 280; height: 68
            hasClock: false; size: Theme.fontLarge; color: Theme.bad
        }
        Paragraph { key: "battle_pass.late_explanation"; alignment: Qt.AlignHCenter }
    }
}

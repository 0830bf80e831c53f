import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Rewards"

TokenPopupStateUiView {
    hasOverlayBackground: true
    closeButton: popup.closeButton
    okayButton: visit
    tokenImage: tokens
    endedTimerText: timeLeft
    anchors.fill: parent

    Popup {
        id: popup
        titleKey: "token_shop.refreshed_title"
        buttons: Button { id: visit; width: 380; look: Button.Yellow; key: "iap.special_offers.visit_shop" }

        Showcase {
            Icon { x: -65 - size; y: -70; size: 170; rotation: -12; source: "sprites/cards/ChampionStack.svg" }
            Icon { x: 65; y: -70; size: 170; rotation: 10; source: "sprites/chests/Gold.svg" }
            Icon { id: tokens; anchors.centerIn: parent; size: 210 }
        }
        Paragraph { key: "token_shop.refreshed_description"; alignment: Qt.AlignHCenter }
        Countdown { id: timeLeft; anchors.horizontalCenter: parent.horizontalCenter; width: 440 }
    }
}

import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Rewards"

TokenPopupStateUiView {
    hasOverlayBackground: true
    closeButton: popup.closeButton
    okayButton: okay
    tokenImage: tokens
    tokenAmountLabel: amount
    endedTimerText: timeLeft
    anchors.fill: parent

    Popup {
        id: popup
        titleKey: "token_shop.expired_title"
        buttons: Button { id: okay; width: 360; look: Button.Green; key: "token_shop.melt" }

        Showcase {
            Icon { id: tokens; x: -size / 2; y: -120; size: 220 }
            Label {
                id: amount; x: -width / 2; y: 50; width: 300; height: 64; size: Theme.fontTitle
                alignment: Qt.AlignCenter
            }
        }
        Paragraph { key: "token_shop.expired_description"; alignment: Qt.AlignHCenter }
        Countdown { id: timeLeft; width: parent.width }
    }
}

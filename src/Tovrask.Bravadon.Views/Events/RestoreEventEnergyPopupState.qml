import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

RestoreEventEnergyPopupStateUiView {
    hasOverlayBackground: true
    closeButton: popup.closeButton
    purchaseEnergyButton: buy
    restoreEnergyTimer: timer

    anchors.fill: parent

    Popup {
        id: popup
        titleKey: "events.restore.title"
        buttons: Button { id: buy; width: 300; isCostly: true; look: Button.Green; text: "0" }

        Offer { source: "sprites/events/Energy.svg" }
        Paragraph { key: "events.restore.text"; alignment: Qt.AlignHCenter }
        Countdown { id: timer; x: (parent.width - width) / 2; width: 260 }
    }
}

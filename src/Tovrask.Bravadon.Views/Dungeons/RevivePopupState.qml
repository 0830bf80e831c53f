import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Events"

RevivePopupStateUiView {
    hasOverlayBackground: true
    closeButton: popup.closeButton
    reviveButton: revive
    descriptionText: description

    anchors.fill: parent

    Popup {
        id: popup
        titleKey: "dungeon.revive.title"
        buttons: Button { id: revive; width: 300; isCostly: true; look: Button.Green }

        Offer { source: "sprites/symbols/Heart.svg"; tint: Theme.bad }
        Paragraph { id: description; size: Theme.fontLarge; alignment: Qt.AlignHCenter }
        Paragraph { key: "dungeon.revive.warning"; color: Theme.soft; alignment: Qt.AlignHCenter }
    }
}

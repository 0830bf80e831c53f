import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Rewards"

BattlePassCatchUpPopupStateUiView {
    hasOverlayBackground: true
    closeButton: popup.closeButton
    confirmButton: buy
    timer: ending
    percentageText: percentage
    descriptionText: description

    anchors.fill: parent

    Popup {
        id: popup
        titleKey: "battle_pass.catch_up_title"
        buttons: Button { id: buy; width: 340; look: Button.Yellow }

        Showcase {
            Icon { x: -150; y: -80; size: 170; source: "sprites/currencies/BattlePoint.svg" }
            Icon { x: -20; y: -100; size: 190; source: "sprites/battlePass/Boost.svg" }
        }
        Label {
            id: percentage
            width: parent.width; alignment: Qt.AlignHCenter
            size: Theme.fontHuge; color: Theme.glow; colorEnd: Theme.yellow.main
        }
        Paragraph { id: description; alignment: Qt.AlignHCenter }
        Countdown { id: ending; x: (parent.width - width) / 2; width: 240 }
    }
}

import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Rewards"

BattlePassPurchasePopupStateUiView {
    hasOverlayBackground: true
    closeButton: popup.closeButton
    confirmButton: buy
    timer: ending
    notPurchasedElements: sticker
    battlePassValueText: value
    extraPointsPerQuestText: points.label
    catchUpBanner: banner

    anchors.fill: parent

    Popup {
        id: popup
        titleKey: sticker.active ? "battle_pass.premium_title" : "battle_pass.title_activated"
        buttons: Button { id: buy; width: 340; look: Button.Green }

        Showcase {
            Icon { anchors.centerIn: parent; size: 240; source: "sprites/battlePass/Ticket.svg"; colors: Theme.yellow }
            Plate {
                id: sticker
                x: 110
                y: -90
                width: 160
                height: 96
                rotation: 10
                isTilted: true
                colors: Theme.red

                Label {
                    id: value; x: 10; y: 8; width: sticker.width - 2 * x; height: 46
                    size: Theme.fontLarge; alignment: Qt.AlignCenter
                }
                Label {
                    x: value.x; y: 50; width: value.width; height: 30
                    key: "battle_pass.value"; size: Theme.fontSmall; color: Theme.glow; alignment: Qt.AlignCenter
                }
            }
        }
        Column {
            width: parent.width
            spacing: Theme.gapSmall

            Benefit { icon: "sprites/chests/Gold.svg"; key: "battle_pass.benefit_rewards" }
            Benefit { id: points; active: !banner.active; icon: "sprites/currencies/BattlePoint.svg" }
            Benefit { icon: "sprites/symbols/Clock.svg"; key: "battle_pass.benefit_speed" }
            Benefit { icon: "sprites/symbols/Battle.svg"; key: "battle_pass.benefit_decks" }
            Benefit { icon: "sprites/text/reroll-sprite.svg"; key: "battle_pass.benefit_reroll" }
            CatchUpBanner { id: banner; width: parent.width }
        }
        Countdown {
            id: ending; active: !banner.active; width: parent.width; height: 40; isFlat: true; color: Theme.soft
        }
    }
}

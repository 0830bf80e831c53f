import QtQuick
import Tovrask.Bravadon.Views
import "../BattlePass"
import "../Controls"
import "../Rewards"

ShopBattlePassOfferUiView {
    id: cell

    offerButton: button
    priceText: buy.price
    offerText: extraPoints
    countdownTimerUiView: timeLeft
    catchUpBannerUiView: banner

    height: button.height + (banner.active ? banner.height + Theme.gapTiny : 0)

    Pressable {
        id: button
        width: cell.width
        height: 290

        Panel { anchors.fill: parent; colors: Theme.deepened(Theme.yellow) }
        Item {
            id: ticket
            x: 150
            y: 124

            Rays { size: 330; tint: Theme.glow }
            Glow { size: 280; light: Theme.glow; opacity: 0.7 }
            Icon {
                anchors.centerIn: parent; size: 220; rotation: -8; source: "sprites/battlePass/Ticket.svg"
                colors: Theme.purple
            }
            PackSparkles {}
        }
        Countdown { id: timeLeft; x: ticket.x - width / 2; y: 216; height: 46; size: Theme.fontSmall }
        Column {
            id: words
            x: 296 + (cell.width - Theme.phonePageWidth) / 2
            y: 22
            width: 350

            Label {
                width: parent.width; height: 56; key: "battle_pass.premium_title"; size: Theme.fontTitle
                alignment: Qt.AlignCenter
            }
            Label {
                width: parent.width; height: 58; key: "shop.battle_pass_rewards"; size: Theme.fontSmall; wraps: true
                alignment: Qt.AlignCenter
            }
            Label {
                id: extraPoints; width: parent.width; height: 38; color: Theme.glow; alignment: Qt.AlignCenter
            }
        }
        PriceFace {
            id: buy; x: words.x + (words.width - width) / 2; y: words.y + words.height + 10; width: 344; height: 84
        }
    }
    CatchUpBanner { id: banner; y: cell.height - height; width: cell.width }
}

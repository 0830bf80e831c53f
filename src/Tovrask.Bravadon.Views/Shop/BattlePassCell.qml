import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../BattlePass"
import "../Controls"
import "../Rewards"

ShopBattlePassOfferUiView {
    id: cell

    readonly property real spare: (width - Theme.phonePageWidth) / 2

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
            x: 150
            y: 124

            Rays { size: 330; tint: Theme.glow }
            Glow { size: 280; light: Theme.glow; opacity: 0.7 }
            Icon {
                x: -110; y: -112; size: 220; rotation: -8; source: "sprites/battlePass/Ticket.svg"
                colors: Theme.purple
            }
            PackSparkles {}
        }
        Countdown { id: timeLeft; x: 50; y: 216; height: 46; size: Theme.fontSmall }
        Label {
            x: 296 + cell.spare; y: 22; width: 350; height: 56; key: "battle_pass.premium_title"
            size: Theme.fontTitle; alignment: Qt.AlignCenter
        }
        Label {
            x: 296 + cell.spare; y: 78; width: 350; height: 58; key: "shop.battle_pass_rewards"
            size: Theme.fontSmall; wraps: true; alignment: Qt.AlignCenter
        }
        Label {
            id: extraPoints; x: 296 + cell.spare; y: 136; width: 350; height: 38; color: Theme.glow
            alignment: Qt.AlignCenter
        }
        PriceFace { id: buy; x: 300 + cell.spare; y: 184; width: 344; height: 84 }
    }
    CatchUpBanner { id: banner; y: cell.height - height; width: cell.width }
}

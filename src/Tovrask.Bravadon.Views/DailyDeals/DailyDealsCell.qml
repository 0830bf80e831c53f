import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Rewards"

ShopDailyDealsCellUiView {
    id: cell

    dailyDealsHolder: deals
    countdownTimerUiView: timeLeft
    collectAnimationComponent: flyer
    collectedImage: collected
    height: deals.y + deals.childrenRect.height * deals.scale

    Ribbon { x: (cell.width - width) / 2; width: 420; key: "shop.daily_deals" }
    Countdown { id: timeLeft; x: (cell.width - width) / 2; y: 94; width: 380; height: 46; size: Theme.fontSmall }
    SceneObject {
        id: deals
        y: timeLeft.y + timeLeft.height + 16
        transformOrigin: Item.TopLeft
        scale: cell.width / Theme.phonePageWidth
    }
    FlyingReward { id: flyer; Icon { id: collected; anchors.centerIn: parent; size: 150 } }
}

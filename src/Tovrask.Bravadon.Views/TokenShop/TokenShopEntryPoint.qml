import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Home"
import "../Rewards"

TokenShopEntryPointUiView {
    redirectButton: entry
    tokenImage: entry.picture
    tokenAmount: entry.caption
    notificationBadge: entry.badge
    endedTimerText: timeLeft
    active: false
    width: entry.width
    height: timeLeft.active ? timeLeft.y + timeLeft.height : entry.height

    Item { x: entry.width / 2; y: 60; Glow { size: 210; light: timeLeft.active ? Theme.bad : Theme.rays } }
    HomeEntry { id: entry; colors: timeLeft.active ? Theme.red : Theme.blue; badge.label.text: "!" }
    Countdown {
        id: timeLeft; active: false; y: 122; width: entry.width; height: 54; hasClock: false; size: Theme.fontSmall
        colors: Theme.red
    }
}

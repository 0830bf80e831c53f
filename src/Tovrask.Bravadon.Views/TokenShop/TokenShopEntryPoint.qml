import Host.Qt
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
    height: entry.height + (timeLeft.active ? 48 : 0)

    Item { x: 56; y: 60; Glow { size: 210; light: timeLeft.active ? Theme.bad : Theme.rays } }
    HomeEntry { id: entry; colors: timeLeft.active ? Theme.red : Theme.blue; badge.label.text: "!" }
    Countdown {
        id: timeLeft; active: false; y: 122; width: 112; height: 54; hasClock: false; size: Theme.fontSmall
        colors: Theme.red
    }
}

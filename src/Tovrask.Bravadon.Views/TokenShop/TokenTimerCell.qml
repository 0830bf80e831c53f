import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Rewards"

TokenShopTimerUiView {
    id: cell

    countdownTimerUiView: timeLeft
    tokenImage: token
    timeUrgentGlowVfx: urgent
    height: 84

    Plate { anchors.fill: parent; colors: urgent.active ? Theme.red : Theme.well }
    SceneObject {
        id: urgent

        Glow {
            id: alarm; x: token.x + (token.size - size) / 2; y: (cell.height - size) / 2; size: 200; light: Theme.glow
        }
        Ornament {
            asset: Timeline { PropertyTrack { target: alarm; property: "opacity"; keys: [0, 0.3, 0.5, 1, 1, 0.3] } }
        }
    }
    Icon { id: token; x: 10; y: -6; size: 92 }
    Countdown { id: timeLeft; x: 110; width: cell.width - 2 * x; height: cell.height - Theme.plateEdge; isFlat: true }
}

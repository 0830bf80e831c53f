import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

PopupNotificationsUiView {
    id: view

    readonly property real toastY: Theme.tabsBottom + Theme.gapTiny

    messageText: message
    showTimeline: come
    hideTimeline: go

    anchors.fill: parent

    PhoneColumn {
        Panel {
            id: toast

            readonly property real middle: (height - Theme.panelEdge) / 2 // of the area above the panel's lower edge

            x: Theme.gapLarge
            width: parent.width - 2 * x
            height: Math.max(112, message.height + 56)
            colors: Theme.deepened(Theme.purple)

            Icon { id: sign; x: Theme.margin; y: toast.middle - height / 2; source: "sprites/symbols/Info.svg" }
            Paragraph {
                id: message; x: sign.x + sign.width + Theme.gap; y: toast.middle - height / 2
                width: toast.width - x - Theme.margin
            }
        }
    }
    Director {
        id: come
        clock: Director.Unscaled
        asset: Timeline {
            PropertyTrack { target: toast; property: "y"; keys: [0, 20, 0.18, view.toastY + 14, 0.3, view.toastY] }
            PropertyTrack { target: toast; property: "opacity"; keys: [0, 0, 0.12, 1] }
        }
    }
    Director {
        id: go
        clock: Director.Unscaled
        asset: Timeline {
            PropertyTrack { target: toast; property: "y"; keys: [0, view.toastY, 0.2, view.toastY - 70] }
            PropertyTrack { target: toast; property: "opacity"; keys: [0, 1, 0.2, 0] }
        }
    }
}

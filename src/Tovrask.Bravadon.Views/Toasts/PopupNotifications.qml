import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

PopupNotificationsUiView {
    messageText: message
    showTimeline: come
    hideTimeline: go

    anchors.fill: parent

    PhoneColumn {
        Panel {
            id: toast
            x: Theme.gapLarge
            width: parent.width - 2 * x
            height: Math.max(112, message.height + 56)
            colors: Theme.deepened(Theme.purple)

            Icon { id: sign; x: Theme.margin; y: (toast.height - height) / 2 - 4; source: "sprites/symbols/Info.svg" }
            Paragraph {
                id: message; x: sign.x + sign.width + Theme.gap; y: (toast.height - height) / 2 - 4
                width: toast.width - x - Theme.margin
            }
        }
    }
    Director {
        id: come
        clock: Director.Unscaled
        asset: Timeline {
            PropertyTrack { target: toast; property: "y"; keys: [0, 20, 0.18, 184, 0.3, 170] }
            PropertyTrack { target: toast; property: "opacity"; keys: [0, 0, 0.12, 1] }
        }
    }
    Director {
        id: go
        clock: Director.Unscaled
        asset: Timeline {
            PropertyTrack { target: toast; property: "y"; keys: [0, 170, 0.2, 100] }
            PropertyTrack { target: toast; property: "opacity"; keys: [0, 1, 0.2, 0] }
        }
    }
}

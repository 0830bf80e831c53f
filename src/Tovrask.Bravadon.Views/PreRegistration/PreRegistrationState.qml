import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

PreRegistrationStateUiView {
    hasOverlayBackground: true
    claimButton: claim
    closeButton: popup.closeButton
    chestImage: chest

    anchors.fill: parent

    Popup {
        id: popup
        titleKey: "pre_registration.title"
        buttons: Button { id: claim; width: 380; look: Button.Yellow; key: "pre_registration.claim" }

        Item {
            width: parent.width
            height: 320

            Rays { x: parent.width / 2; y: parent.height / 2; size: 540 }
            Icon { id: chest; anchors.centerIn: parent; size: 300; transformOrigin: Item.Bottom }
        }
        Paragraph { key: "pre_registration.thanks"; size: Theme.fontLarge; alignment: Qt.AlignHCenter }
    }
    AudioEventBehaviour { audioEventData: "audio/interface/Reward" }
    Ornament {
        asset: Timeline {
            PropertyTrack {
                target: chest; property: "rotation"; keys: [0, 0, 0.5, 0, 0.6, -5, 0.72, 5, 0.84, -3, 0.96, 0, 2, 0]
            }
        }
    }
}

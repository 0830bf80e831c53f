import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import "../Controls"

RedeemCodeStateUiView {
    hasOverlayBackground: true
    closeButton: popup.closeButton
    claimButton: claim
    inputField: code
    tooltipErrorText: error
    errorDirector: refuse

    anchors.fill: parent

    Popup {
        id: popup
        titleKey: "settings.redeem_code"
        buttons: Button { id: claim; width: 340; look: Button.Green; key: "redeem_code.claim" }

        Item {
            width: parent.width
            height: 200

            Rays { x: parent.width / 2; y: parent.height / 2; size: 440; opacity: 0.5 }
            Icon { x: 100; y: 84; size: 100; rotation: -12; source: "sprites/currencies/Gold.svg" }
            Icon { x: parent.width - size - 100; y: 84; size: 100; rotation: 12; source: "sprites/currencies/Gems.svg" }
            Icon { anchors.centerIn: parent; size: 210; source: "sprites/symbols/Ticket.svg" }
        }
        Paragraph { key: "redeem_code.explanation"; color: Theme.soft; alignment: Qt.AlignHCenter }
        Column {
            width: parent.width
            spacing: Theme.gapTiny

            InputField { id: code; hintKey: "redeem_code.hint"; hasCounter: false }
            Label {
                id: error; width: parent.width; height: 34; size: Theme.fontSmall; color: Theme.bad
                alignment: Qt.AlignCenter
            }
        }
    }
    Director {
        id: refuse
        asset: Timeline {
            duration: 0.3
            PropertyTrack { target: code; property: "x"; keys: [0, 0, 0.05, -14, 0.13, 12, 0.21, -6, 0.3, 0] }
            PlayAudioEventTrack { PlayAudioEventClip { eventData: "audio/interface/Refused" } }
        }
    }
}

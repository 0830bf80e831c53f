import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import "../Controls"

TokenPopupStateUiView {
    hasOverlayBackground: true
    closeButton: popup.closeButton
    okayButton: okay
    tokenImage: tokens
    tokenAmountLabel: tokenAmount
    coinAmountLabel: coinAmount
    anchors.fill: parent

    Popup {
        id: popup
        titleKey: "token_shop.meltdown_title"
        buttons: Button { id: okay; width: 360; look: Button.Green; key: "token_shop.okay" }

        Item {
            width: parent.width
            height: 260

            Icon { id: tokens; x: (tokenAmount.width - size) / 2; y: 30; size: 160; transformOrigin: Item.Bottom }
            Particles {
                id: fire; x: tokenAmount.width / 2; y: 170; sources: ["sprites/effects/Fire.svg"]; rate: 26
                area: Qt.size(120, 10); spread: 30; speed: 190; lifetime: 0.6; size: 60; sizes: [0, 1, 1, 0]
            }
            Label {
                id: tokenAmount; y: 194; width: 220; height: 60; size: Theme.fontTitle; color: Theme.faint
                alignment: Qt.AlignCenter
            }
            Icon { x: 222; y: 84; size: 76; source: "sprites/cards/Upgrade.svg"; rotation: 90 }
            Item {
                id: gold
                x: 440
                y: 100

                Rays { size: 380; secondsPerTurn: 16 }
                Icon { x: -size / 2; y: -110; size: 210; source: "sprites/currencies/GoldPile.svg" }
                Label {
                    id: coinAmount; x: -width / 2; y: tokenAmount.y - gold.y; width: 250; height: tokenAmount.height
                    size: Theme.fontTitle; color: Theme.gold; alignment: Qt.AlignCenter
                }
            }
        }
        Paragraph { key: "token_shop.meltdown_description"; alignment: Qt.AlignHCenter }
    }
    Director {
        playsWhenEnabled: true
        asset: Timeline {
            ControlTrack { target: fire; ControlClip { start: 0.2; duration: 1 } }
            PropertyTrack { target: tokens; property: "scale"; keys: [0.3, 1, 1, 0.75] }
            PropertyTrack { target: tokens; property: "opacity"; keys: [0.3, 1, 1, 0.55] }
            PropertyTrack { target: gold; property: "scale"; keys: [0.7, 0, 0.92, 1.2, 1.1, 1] }
            PlayAudioEventTrack { PlayAudioEventClip { start: 0.8; eventData: "audio/interface/Coins" } }
        }
    }
}

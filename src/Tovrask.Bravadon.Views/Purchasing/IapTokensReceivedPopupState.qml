import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import Tovrask.Timeline
import "../Controls"
import "../Rewards"

IapTokensReceivedPopupStateUiView {
    hasOverlayBackground: true
    closeButton: done
    mainTokenImage: pile
    tokenImage: token
    tokenAmountLabel: gain
    entryPointTokenAmount: balance.label
    tokenRewardDirector: count

    anchors.fill: parent

    Popup {
        titleKey: "purchase.tokens_title"
        closeButton.active: false
        buttons: Button { id: done; width: 300; look: Button.Green; key: "battle_over.continue" }

        Showcase {
            height: 250

            Icon { id: pile; x: -width / 2; y: -130; size: 220 }
            Label {
                id: gain; x: -width / 2; y: 50; width: 300; height: 84; alignment: Qt.AlignCenter; size: Theme.fontHuge
                color: Theme.good
            }
        }
        Paragraph { key: "purchase.tokens_explanation"; alignment: Qt.AlignHCenter }
        Tag {
            id: balance
            x: (parent.width - width) / 2
            height: 64
            colors: Theme.well
            label.size: Theme.fontLarge

            Icon { id: token; x: -34; y: -8; size: 76 }
        }
    }

    Director {
        id: count
        asset: Timeline {
            PropertyTrack { target: gain; property: "scale"; keys: [0.2, 0, 0.4, 1.3, 0.55, 1] }
            PropertyTrack { target: balance; property: "scale"; keys: [0.6, 1, 0.7, 1.15, 1.4, 1.15, 1.6, 1] }
            TweenValueTrack {
                name: "EntryPointTokensIncrease"
                TweenValueTrackClip { start: 0.6; duration: 0.8; holdsBefore: true; holdsAfter: true }
            }
            PlayAudioEventTrack { PlayAudioEventClip { start: 0.6; eventData: "audio/interface/Coins" } }
        }
    }
}

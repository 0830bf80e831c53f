import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import Tovrask.Timeline
import "../Controls"

VaultCurrencyCircularProgressView {
    id: gauge

    property alias icon: picture.source
    property var colors: Theme.yellow

    currentAmountText: amount
    maxAmountText: limit
    progressChangedDirector: change
    width: 120
    height: 176

    ImageComponent { id: ring; source: "sprites/vault/GaugeRing.svg"; colors: Theme.well }
    // Each half of the circle contains half a ring, which turns into view as the gauge fills.
    Item {
        x: ring.width / 2
        width: ring.width / 2
        height: ring.height
        clip: true

        ImageComponent {
            x: -ring.width / 2; rotation: 360 * Math.min(gauge.fill, 0.5); source: "sprites/vault/GaugeHalf.svg"
            colors: gauge.colors
        }
    }
    Item {
        width: ring.width / 2
        height: ring.height
        clip: true

        ImageComponent {
            rotation: 360 * Math.max(gauge.fill, 0.5); source: "sprites/vault/GaugeHalf.svg"; colors: gauge.colors
        }
    }
    Icon { id: picture; anchors.centerIn: ring; size: 60 }
    Label { id: amount; y: 118; width: gauge.width; height: 34; alignment: Qt.AlignCenter }
    Label {
        id: limit; y: 150; width: gauge.width; height: 24; size: Theme.fontSmall; color: Theme.faint
        alignment: Qt.AlignCenter
    }
    Director {
        id: change
        asset: Timeline {
            TweenValueTrack { name: "CountTweenTrack"; TweenValueTrackClip { duration: 0.8 } }
            // The view mutes the next two tracks if the change is hardly visible.
            PropertyTrack {
                name: "ParticlesActivationTrack"; target: picture; property: "scale"
                keys: [0, 1, 0.15, 1.3, 0.7, 1.2, 0.85, 1]
            }
            PlayAudioEventTrack { name: "AudioEventTrack"; PlayAudioEventClip { eventData: "audio/interface/Coins" } }
        }
    }
}

import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import Tovrask.Timeline
import "../Controls"

// The icon of a currency that the player receives. It flies into the currency's holder.
CollectAnimationComponent {
    id: flyer

    timeline: flight
    arcHeight: -90
    width: 88
    height: 88

    Particles {
        id: trail
        x: flyer.width / 2
        y: flyer.height / 2
        sources: ["sprites/effects/Star.svg"]
        staysBehind: true
        rate: 24
        speed: 140
        lifetime: 0.4
        size: 30
        spin: 200
        opacities: [0, 1, 1, 0]
    }
    Icon { size: flyer.width } // The holder sets the picture.
    Director {
        id: flight
        asset: Timeline {
            duration: 0.7
            TweenValueTrack {
                name: "FlightTrack"
                TweenValueTrackClip { start: 0.2; duration: 0.5; holdsBefore: true; holdsAfter: true }
            }
            PropertyTrack { target: flyer; property: "scale"; keys: [0, 0.4, 0.14, 1.3, 0.2, 1.2, 0.7, 0.6] }
            ControlTrack { target: trail; ControlClip { start: 0.2; duration: 0.5 } }
            PlayAudioEventTrack { PlayAudioEventClip { start: 0.3; eventData: "audio/interface/Coins" } }
        }
    }
}

import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import Tovrask.Timeline

// The children pop up and fly off in an arc, with a trail behind them.
CollectAnimationComponent {
    id: flyer

    property Item cargo // the child that HubRewardAnimationUiView fills with a reward
    property string trailPicture: "sprites/effects/Star.svg"
    property real trailSize: 26
    property real turns: 0 // rotations during the flight
    property real lastScale: 0.5 // the scale at the end of the flight
    property string landingSound: "audio/interface/Reward"

    arcHeight: 120
    timeline: flight
    width: 108
    height: 124

    Particles {
        id: trail
        x: flyer.width / 2
        y: flyer.height / 2
        sources: flyer.trailPicture ? [flyer.trailPicture] : []
        staysBehind: true
        rate: 40
        speed: 90
        lifetime: 0.45
        size: flyer.trailSize
        spin: 200
        sizes: [0, 1, 1, 0.3]
        opacities: [0, 1, 0.6, 1, 1, 0]
    }
    Director {
        id: flight
        asset: Timeline {
            duration: 0.85
            TweenValueTrack {
                name: "FlightTrack"
                TweenValueTrackClip { start: 0.28; duration: 0.55; holdsBefore: true; holdsAfter: true }
            }
            PropertyTrack {
                target: flyer; property: "scale"; keys: [0, 0.4, 0.14, 1.5, 0.28, 1.3, 0.83, flyer.lastScale]
            }
            PropertyTrack { target: flyer; property: "rotation"; keys: [0.28, 0, 0.83, 360 * flyer.turns] }
            ControlTrack { target: trail; ControlClip { start: 0.28; duration: 0.55 } }
            PlayAudioEventTrack { PlayAudioEventClip { start: 0.05; eventData: "audio/interface/Card" } }
            PlayAudioEventTrack { PlayAudioEventClip { start: 0.8; eventData: flyer.landingSound } }
        }
    }
}

import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import Tovrask.Timeline
import "../Armies"

HubRewardAnimationUiView {
    rewardPrefab: CollectAnimationComponent {
        id: flyer
        icon: picture
        championCard: champion
        arcHeight: 120
        timeline: flight
        width: 108
        height: 124

        Particles {
            id: trail
            x: 54
            y: 62
            sources: ["sprites/effects/Star.svg"]
            staysBehind: true
            rate: 40
            speed: 60
            lifetime: 0.5
            size: 26
            spin: 200
            opacities: [0, 1, 1, 0]
        }
        ImageComponent { id: picture; x: 4; y: 12; width: 100; height: 100; keepsShape: true }
        ChampionCardPicture { id: champion }

        Director {
            id: flight
            asset: Timeline {
                duration: 0.85
                TweenValueTrack {
                    name: "FlightTrack"
                    TweenValueTrackClip { start: 0.2; duration: 0.6; holdsBefore: true; holdsAfter: true }
                }
                PropertyTrack { target: flyer; property: "scale"; keys: [0, 1.1, 0.12, 1.45, 0.2, 1.3, 0.8, 0.45] }
                PropertyTrack { target: flyer; property: "rotation"; keys: [0.2, 0, 0.8, 360] }
                PropertyTrack { target: flyer; property: "opacity"; keys: [0.78, 1, 0.84, 0] }
                ControlTrack { target: trail; ControlClip { start: 0.2; duration: 0.6 } }
                PlayAudioEventTrack { PlayAudioEventClip { start: 0.1; eventData: "audio/interface/Card" } }
                PlayAudioEventTrack { PlayAudioEventClip { start: 0.78; eventData: "audio/interface/Reward" } }
            }
        }
    }
}

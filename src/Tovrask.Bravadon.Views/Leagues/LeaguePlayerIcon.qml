import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Avatars"
import "../Controls"

// The player's pin on the map. Its position is the tip.
LeaguePlayerIconUiView {
    id: view

    avatar: portrait
    prestigeAmount: points.label
    walkTimeline: walk
    showPrestigePointsTimeline: arrive
    z: y + 1000

    // If a reward is near, the label with the points moves a little away from the reward.
    readonly property real aside: neighbour ?
        Math.sign(neighbour) * Math.max(-38, Math.min(0, Math.abs(neighbour) - 52 - points.plateWidth / 2)) : 0

    Particles {
        id: trail
        sources: ["sprites/effects/Star.svg"]
        rate: 24
        speed: 70
        lifetime: 0.7
        size: 24
        spin: 180
        staysBehind: true
        sizes: [0, 1, 1, 0]
    }
    ImageComponent { x: -32; y: -8; width: 64; height: 18; source: "sprites/shared/Shadow.svg" }
    ImageComponent {
        id: pin
        x: -55
        y: -134
        transformOrigin: Item.Bottom
        source: "sprites/leagues/Pin.svg"

        PlayerAvatar { id: portrait; x: 9; y: 9; size: 92 }
    }
    PrestigeTag { id: points; x: view.aside; y: -24; size: 40 }
    Director {
        id: walk
        endMode: Director.Loop
        asset: Timeline {
            PropertyTrack {
                target: pin; property: "y"; keys: [0, -134, 0.14, -154, 0.28, -134, 0.42, -154, 0.56, -134]
            }
            PropertyTrack { target: pin; property: "rotation"; keys: [0, 0, 0.14, -6, 0.42, 6, 0.56, 0] }
            ControlTrack { target: trail; ControlClip { duration: 0.56 } }
        }
    }
    Director {
        id: arrive
        asset: Timeline {
            PropertyTrack { target: pin; property: "scale"; keys: [0, 0.8, 0.14, 1.18, 0.3, 1] }
            PropertyTrack { target: points; property: "scale"; keys: [0, 1, 0.25, 1.4, 0.5, 1] }
        }
    }
}

import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Avatars"

// The player's pin on the map. Its position is the tip.
LeaguePlayerIconUiView {
    id: view

    // If a reward is near, the label with the points moves away from the reward, by up to 38. The reward needs 52 on
    // each side.
    readonly property real aside: neighbour ?
        Math.sign(neighbour) * Math.max(-38, Math.min(0, Math.abs(neighbour) - 52 - points.plateWidth / 2)) : 0

    avatar: portrait
    prestigeAmount: points.label
    walkTimeline: walk
    showPrestigePointsTimeline: arrive
    z: y + 1000 // in front of the milestones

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
    ImageComponent { x: -width / 2; y: -8; width: 64; height: 18; source: "sprites/shared/Shadow.svg" }
    ImageComponent {
        id: pin

        property real hop: 0

        x: -width / 2
        y: -134 - hop
        transformOrigin: Item.Bottom
        source: "sprites/leagues/Pin.svg"

        PlayerAvatar { id: portrait; x: 9; y: 9; size: 92 }
    }
    PrestigeTag { id: points; x: view.aside; y: -24; size: 40 }
    Director {
        id: walk
        endMode: Director.Loop
        asset: Timeline {
            PropertyTrack { target: pin; property: "hop"; keys: [0, 0, 0.14, 20, 0.28, 0, 0.42, 20, 0.56, 0] }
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

import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import "../Figures"

// The champion uses its ability: it rises in the light of its origin. There is no delay, because the ability works
// immediately.
ChampionAbilityFxComponent {
    id: surge

    required property Rig rig

    readonly property OriginLight light: OriginLight { character: surge.rig.character }

    priority: 10 // An attack has a larger priority, so the ability interrupts it. A death interrupts the ability.

    Director {
        asset: Timeline {
            PropertyTrack {
                target: surge.rig; property: "flash"; keys: [0, "#30ffffff", 0.06, "#90ffffff", 0.14, "#00ffffff"]
                resets: true
            }
            PropertyTrack {
                target: surge.rig.whole; property: "squash"; keys: [0, 1, 0.1, 1.18, 0.34, 0.94, 0.49, 1]
                resets: true
            }
            PropertyTrack {
                target: surge.rig; property: "scale"; keys: [0, 1, 0.1, 1.35, 0.34, 1.3, 0.52, 1]; resets: true
            }
            PropertyTrack {
                target: surge.rig.whole; property: "reachY"; keys: [0, 0, 0.14, -14, 0.36, 0]; resets: true
            }
            PropertyTrack {
                target: surge.rig.weaponHand; property: "reachY"; keys: [0, 0, 0.1, -30, 0.49, 0]; resets: true
            }
            PropertyTrack {
                target: surge.rig.offHand; property: "reachY"; keys: [0, 0, 0.1, -26, 0.49, 0]; resets: true
            }
            ActiveTrack { target: pillar; afterwards: ActiveTrack.Inactive; Clip { duration: 0.5 } }
            // Each key is [time, size, speed].
            PropertyTrack { target: pillar; property: "scale"; keys: [[0, 0.3, 8], [0.16, 1.35, 0], [0.5, 1.5, 0]] }
            PropertyTrack { target: pillar; property: "opacity"; keys: [0, 1, 0.3, 1, 0.5, 0] }
            ActiveTrack { target: ring; afterwards: ActiveTrack.Inactive; Clip { start: 0.04; duration: 0.45 } }
            PropertyTrack { target: ring; property: "scale"; keys: [[0.04, 0.2, 7], [0.49, 2.3, 0]] }
            PropertyTrack { target: ring; property: "opacity"; keys: [0.04, 1, 0.24, 0.9, 0.49, 0] }
            PlayAudioEventTrack { PlayAudioEventClip { eventData: "audio/battle/Ability" } }
            ControlTrack { target: stars; ControlClip { start: 0.04; duration: 0.6 } }
        }
    }

    ImageComponent {
        id: ring
        anchors.centerIn: parent
        active: false
        source: "sprites/effects/Ring.svg"
        colors: surge.light.colors
    }
    ImageComponent {
        id: pillar
        x: -width / 2
        y: -206
        transformOrigin: Item.Bottom
        active: false
        source: "sprites/effects/Pillar.svg"
        colors: surge.light.colors
    }
    Particles {
        id: stars
        y: -40
        sources: ["sprites/effects/Spark.svg"]
        startColor: surge.light.colors.light
        endColor: surge.light.colors.main
        burst: 12
        area: Qt.size(70, 30)
        direction: -90
        spread: 70
        speed: 330
        drag: 0.9
        lifetime: 0.55
        size: 26
        sizes: [0, 0.3, 0.2, 1, 1, 0]
    }
}

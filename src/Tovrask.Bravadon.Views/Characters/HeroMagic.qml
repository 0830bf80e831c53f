import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import "../Figures"

// A hero uses its ability: it raises its hands, and a ring of light spreads over half of the board.
HeroAbilityFxComponent {
    id: magic

    required property Rig rig

    readonly property OriginLight light: OriginLight { character: magic.rig.character }
    // The abilities of these heroes help their own team, so the ring appears on its half of the board.
    readonly property bool helps: /^(Light|Desert|Undead)/.test(rig.character)

    priority: 10 // more important than attacks and gestures
    fxToMove: place
    fxSide: helps ? HeroAbilityFxComponent.Ally : HeroAbilityFxComponent.Enemy

    Director {
        asset: Timeline {
            PropertyTrack {
                target: magic.rig; property: "flash"; keys: [0, "#00ffffff", 0.3, "#90ffffff", 0.6, "#00ffffff"]
                resets: true
            }
            PropertyTrack {
                target: magic.rig.weaponHand; property: "reachY"; keys: [0, 0, 0.15, 6, 0.35, -42, 0.9, -38, 1.1, 0]
                resets: true
            }
            PropertyTrack {
                target: magic.rig.offHand; property: "reachY"; keys: [0, 0, 0.35, -30, 0.9, -26, 1.1, 0]
                resets: true
            }
            PropertyTrack {
                target: magic.rig.whole; property: "squash"; keys: [0, 1, 0.15, 0.85, 0.35, 1.12, 0.9, 1.06, 1.1, 1]
                resets: true
            }
            ActiveTrack { target: aura; afterwards: ActiveTrack.Inactive; Clip { start: 0.25; duration: 0.8 } }
            // The third number of each key is the speed at this moment.
            PropertyTrack { target: aura; property: "scale"; keys: [[0.25, 0.3, 7], [0.5, 1.3, 0], [1.05, 1.4, 0]] }
            PropertyTrack { target: aura; property: "opacity"; keys: [0.25, 1, 0.6, 1, 1.05, 0] }
            ActiveTrack { target: place; afterwards: ActiveTrack.Inactive; Clip { start: 0.35; duration: 0.9 } }
            PropertyTrack { target: wave; property: "scale"; keys: [[0.35, 0.1, 10], [0.9, 3.4, 2], [1.25, 3.8, 0]] }
            PropertyTrack { target: wave; property: "opacity"; keys: [0.35, 0.9, 0.7, 0.7, 1.25, 0] }
            PlayAudioEventTrack { PlayAudioEventClip { start: 0.25; eventData: "audio/battle/Ability" } }
        }
    }

    ImageComponent {
        id: aura; x: -width / 2; y: -206; transformOrigin: Item.Bottom; active: false
        source: "sprites/effects/Pillar.svg"; colors: magic.light.colors
    }
    WorldObject {
        id: place
        active: false

        WorldObject {
            // `place` lies at the edge of the board and faces the board's middle. So this position is near the middle
            // of one half of the board.
            localPosition: Qt.vector3d(0, 0, 2.5)
            sortingOffset: 20 // behind all figures
            ImageComponent {
                id: wave; anchors.centerIn: parent; source: "sprites/effects/Ring.svg"; colors: magic.light.colors
            }
        }
    }
}

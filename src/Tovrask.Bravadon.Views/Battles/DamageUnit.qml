import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import Tovrask.Timeline
import "../Controls"

// A spark that flies from a champion or hero of the winning team into the damage orb. It carries a damage number.
RoundDamageUnitWorldView {
    readonly property Director flight: flight

    roundDamageTimeline: flight
    startPositionLocator: origin
    targetPositionLocator: goal
    damageAmountText: amount

    WorldObject { id: origin }
    WorldObject { id: goal }
    WorldObject {
        id: flyer

        Particles {
            id: trail
            sources: ["sprites/effects/Ember.svg"]
            rate: 40
            speed: 30
            lifetime: 0.35
            size: 26
            sizes: [0, 1, 1, 0]
            staysBehind: true
        }
        Item {
            id: body
            opacity: 0

            ImageComponent { anchors.centerIn: parent; source: "sprites/effects/DamageSpark.svg" }
            TextComponent {
                id: amount
                anchors.centerIn: parent
                width: 120
                height: 60
                alignment: Qt.AlignCenter
                font.pixelSize: Theme.fontTitle
                font.weight: Font.Black
                outlineColor: Theme.ink
                outlineWidth: 6
            }
        }
    }
    Director {
        id: flight
        asset: Timeline {
            duration: 0.75
            TweenPositionTrack {
                target: flyer
                PositionTweenClip {
                    duration: 0.75
                    start: origin
                    end: goal
                    // The third number of each key is the speed at this moment.
                    interpolation: [[0, 0, 0], [0.42, 0.02, 0.2], [0.92, 1, 3], [1, 1, 0]]
                    yExtrapolation: [0, 0.1, 0.28, 0.75, 0.45, 0.7, 1, 0]
                }
            }
            PropertyTrack { target: body; property: "opacity"; keys: [0, 0, 0.05, 1, 0.65, 1, 0.7, 0] }
            PropertyTrack { target: body; property: "scale"; keys: [0, 0.2, 0.14, 1.3, 0.24, 1, 0.5, 1, 0.7, 0.6] }
            ControlTrack { target: trail; ControlClip { start: 0.3; duration: 0.4 } }
            PlayAudioEventTrack { PlayAudioEventClip { start: 0.68; eventData: "audio/battle/DamageGathers" } }
        }
    }
}

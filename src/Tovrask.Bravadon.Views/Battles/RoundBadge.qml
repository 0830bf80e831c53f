import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import Tovrask.Timeline
import "../Controls"

// Shows the number of the round, such as "Round 3". After the battle, the round's multiplier flies from here to the
// damage orb.
BattleNumberUiView {
    battleNumberText: number
    roundDamageUnitView: unit
    width: 130
    height: 44

    Plate { anchors.fill: parent; border: height / 2 }
    Label {
        id: number
        x: 10
        width: parent.width - 2 * x
        height: parent.height - 4
        alignment: Qt.AlignCenter
        size: Theme.fontSmall
    }

    RoundDamageUnitWorldView {
        id: unit
        roundDamageTimeline: flight
        startPositionLocator: origin
        targetPositionLocator: goal
        damageAmountText: multiplier

        SceneObject { id: origin }
        SceneObject { id: goal }
        SceneObject {
            id: flyer
            y: 50 // keeps the text inside the window while it waits for its flight

            Label {
                id: multiplier
                anchors.centerIn: parent
                width: 200
                height: 100
                opacity: 0
                alignment: Qt.AlignCenter
                size: Theme.fontHuge
                color: Theme.gold
            }
        }
        Director {
            id: flight
            asset: Timeline {
                duration: 0.6
                TweenPositionTrack {
                    target: flyer
                    PositionTweenClip {
                        duration: 0.6; start: origin; end: goal
                        // The third number of each key is the speed at this moment.
                        interpolation: [[0, 0, 0], [0.45, 0.1, 0.3], [1, 1, 3]]
                    }
                }
                PropertyTrack { target: multiplier; property: "opacity"; keys: [0, 0, 0.06, 1, 0.5, 1, 0.55, 0] }
                PropertyTrack { target: multiplier; property: "scale"; keys: [0, 0.3, 0.16, 1.4, 0.3, 1.15, 0.59, 0.8] }
                PlayAudioEventTrack { PlayAudioEventClip { eventData: "audio/battle/Artifact" } }
            }
        }
    }
}

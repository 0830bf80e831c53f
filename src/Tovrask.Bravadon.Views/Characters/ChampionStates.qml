import Host.Qt
import QtQuick
import "../Figures"

// The animations for standing and walking.
AnimatorStates {
    id: states

    required property Rig rig

    transitions: [
        AnimatorTransition { to: "Walking"; parameter: "Walking" },
        AnimatorTransition { to: "Standing"; parameter: "Walking"; value: false }
    ]

    AnimatorState {
        name: "Standing"

        Timeline {
            PropertyTrack { target: states.rig.torso; property: "stretch"; keys: [0, 1, 0.7, 1.045, 1.5, 1] }
            PropertyTrack { target: states.rig.head; property: "angle"; keys: [0, -1.2, 0.8, 1.2, 1.5, -1.2] }
            PropertyTrack { target: states.rig.offHand; property: "shiftY"; keys: [0, 0, 0.8, 3, 1.5, 0] }
            PropertyTrack { target: states.rig.weaponHand; property: "angle"; keys: [0, 0, 0.9, -5, 1.5, 0] }
            PropertyTrack { target: states.rig.back; property: "angle"; keys: [0, -1.5, 0.6, 1.5, 1.5, -1.5] }
        }
    }
    AnimatorState {
        name: "Walking"

        Timeline {
            PropertyTrack { target: states.rig.leftFoot; property: "shiftX"; keys: [0, 9, 0.24, -9, 0.48, 9] }
            PropertyTrack { target: states.rig.leftFoot; property: "shiftY"; keys: [0, 0, 0.24, 0, 0.36, -12, 0.48, 0] }
            PropertyTrack {
                target: states.rig.leftFoot; property: "angle"
                keys: [0, -12, 0.12, 0, 0.24, 0, 0.32, 24, 0.48, -12]
            }
            PropertyTrack { target: states.rig.rightFoot; property: "shiftX"; keys: [0, -9, 0.24, 9, 0.48, -9] }
            PropertyTrack {
                target: states.rig.rightFoot; property: "shiftY"; keys: [0, 0, 0.12, -12, 0.24, 0, 0.48, 0]
            }
            PropertyTrack {
                target: states.rig.rightFoot; property: "angle"; keys: [0, 0, 0.08, 24, 0.24, -12, 0.36, 0, 0.48, 0]
            }
            PropertyTrack {
                target: states.rig.torso; property: "shiftY"; keys: [0, 1, 0.12, -6, 0.24, 1, 0.36, -6, 0.48, 1]
            }
            PropertyTrack {
                target: states.rig.torso; property: "stretch"
                keys: [0, 0.95, 0.12, 1.04, 0.24, 0.95, 0.36, 1.04, 0.48, 0.95]
            }
            PropertyTrack { target: states.rig.torso; property: "angle"; keys: [0, 2, 0.24, 8, 0.48, 2] }
            PropertyTrack { target: states.rig.head; property: "angle"; keys: [0, 3, 0.24, -4, 0.48, 3] }
            PropertyTrack { target: states.rig.offHand; property: "shiftX"; keys: [0, -4, 0.24, 5, 0.48, -4] }
            PropertyTrack { target: states.rig.weaponHand; property: "shiftX"; keys: [0, 4, 0.24, -5, 0.48, 4] }
            PropertyTrack { target: states.rig.weaponHand; property: "angle"; keys: [0, 10, 0.24, -6, 0.48, 10] }
            PropertyTrack {
                target: states.rig.back; property: "angle"; keys: [0, 5, 0.12, 8, 0.24, 5, 0.36, 8, 0.48, 5]
            }
        }
    }
}

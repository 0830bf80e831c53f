import Host.Qt
import QtQuick

// The figure breathes.
Timeline {
    id: idle

    required property Rig rig

    PropertyTrack { target: idle.rig.torso; property: "stretch"; keys: [0, 1, 0.9, 1.035, 2, 1] }
    PropertyTrack { target: idle.rig.head; property: "angle"; keys: [0, -1.5, 1, 1.5, 2, -1.5] }
    PropertyTrack { target: idle.rig.offHand; property: "shiftY"; keys: [0, 0, 1.1, 3, 2, 0] }
    PropertyTrack { target: idle.rig.weaponHand; property: "shiftY"; keys: [0, 0, 1, 3, 2, 0] }
    PropertyTrack { target: idle.rig.back; property: "angle"; keys: [0, -2, 0.9, 2, 2, -2] }
}

import Host.Qt
import QtQuick

// Makes a figure hang its head.
Director {
    id: sulk

    required property Rig rig

    endMode: Director.Hold
    asset: Timeline {
        PropertyTrack { target: sulk.rig.head; property: "swing"; keys: [0, 0, 0.5, 16]; resets: true }
        PropertyTrack { target: sulk.rig.head; property: "reachY"; keys: [0, 0, 0.5, 9]; resets: true }
        PropertyTrack { target: sulk.rig.torso; property: "squash"; keys: [0, 1, 0.5, 0.9]; resets: true }
        PropertyTrack { target: sulk.rig.weaponHand; property: "swing"; keys: [0, 0, 0.5, 26]; resets: true }
    }
}

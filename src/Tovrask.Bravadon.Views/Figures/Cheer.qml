import Host.Qt
import QtQuick

// Makes a figure jump for joy.
Director {
    id: cheer

    required property Rig rig

    endMode: Director.Loop
    asset: Timeline {
        PropertyTrack {
            target: cheer.rig.whole; property: "reachY"; keys: [0, 0, 0.1, 0, 0.3, -42, 0.5, 0, 0.7, 0]
            resets: true
        }
        PropertyTrack {
            target: cheer.rig.whole; property: "squash"; keys: [0, 1, 0.1, 0.84, 0.28, 1.1, 0.5, 0.88, 0.7, 1]
            resets: true
        }
        PropertyTrack {
            target: cheer.rig.weaponHand; property: "reachY"; keys: [0, -24, 0.3, -38, 0.7, -24]; resets: true
        }
        PropertyTrack {
            target: cheer.rig.offHand; property: "reachY"; keys: [0, -24, 0.3, -38, 0.7, -24]; resets: true
        }
    }
}

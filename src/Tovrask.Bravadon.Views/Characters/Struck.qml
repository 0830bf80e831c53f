import Host.Qt
import QtQuick
import "../Figures"

// A hero is hit by the damage of a round, after 0.38 seconds. It stays on its feet, or falls if `falls` is true.
Director {
    id: struck

    required property Rig rig
    property bool falls: false

    endMode: Director.Hold
    asset: Timeline {
        PropertyTrack {
            target: struck.rig; property: "flash"
            keys: [0.36, "#00ff5a4a", 0.38, "#d0ffffff", 0.46, "#b0ff5a4a", 0.8, "#00ff5a4a"]; resets: true
        }
        PropertyTrack {
            target: struck.rig.whole; property: "squash"; keys: [0, 1, 0.3, 0.9, 0.38, 0.78, 0.55, 1.08, 0.7, 1]
            resets: true
        }
        PropertyTrack {
            target: struck.rig.whole
            property: "swing"
            keys: struck.falls ? [0.38, 0, 0.5, -16, 0.85, -88, 0.94, -80, 1.02, -88] :
                [0.38, 0, 0.46, -22, 0.65, 7, 0.85, 0]
            resets: true
        }
        PropertyTrack {
            target: struck.rig.head; property: "swing"; keys: [0.38, 0, 0.45, 20, 0.8, struck.falls ? 0 : 14]
            resets: true
        }
        PropertyTrack {
            target: struck.rig.weaponHand; property: "swing"; keys: [0.38, 0, 0.8, struck.falls ? 70 : 24]
            resets: true
        }
    }
}

import Host.Qt
import QtQuick

// Shakes an item that needs the player's attention.
Director {
    id: wobble

    required property Item subject

    asset: Timeline {
        PropertyTrack {
            target: wobble.subject; property: "rotation"; keys: [0, 0, 0.08, -3, 0.2, 3, 0.32, -2, 0.42, 1, 0.5, 0]
        }
        PropertyTrack { target: wobble.subject; property: "scale"; keys: [0, 1, 0.14, 1.06, 0.5, 1] }
    }
}

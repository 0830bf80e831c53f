import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views

// Turns its content into a button. When touched, the button moves, springs back and plays a sound. A disabled button
// shakes.
//   Pressable { width: 68; height: 68; Icon { anchors.fill: parent; source: "sprites/symbols/Options.svg" } }
ButtonComponent {
    pressedTimeline: pressed
    pressedDisabledTimeline: refused
    clickedTimeline: clicked
    pressedAudio: "audio/interface/Button"
    pressedDisabledAudio: "audio/interface/Refused"

    // Unscaled, because buttons also react while the game is paused.
    Director {
        id: pressed
        clock: Director.Unscaled
        asset: Timeline {
            PropertyTrack { name: "PressedTrack"; property: "scale"; keys: [0, 0.96, 0.05, 0.92, 0.2, 1.02, 0.28, 1] }
        }
    }
    Director {
        id: clicked
        clock: Director.Unscaled
        asset: Timeline {
            PropertyTrack { name: "PressedTrack"; property: "scale"; keys: [0, 0.95, 0.1, 1.05, 0.22, 1] }
        }
    }
    Director {
        id: refused
        clock: Director.Unscaled
        asset: Timeline {
            PropertyTrack {
                name: "PressedTrack"; property: "rotation"; keys: [0, 0, 0.05, -3, 0.13, 3, 0.2, -2, 0.28, 0]
            }
        }
    }
}

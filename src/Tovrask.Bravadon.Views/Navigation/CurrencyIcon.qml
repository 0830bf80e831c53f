import Host.Qt
import QtQuick
import Tovrask.Timeline
import "../Controls"

// The icon at the left end of a holder, with its animations.
Icon {
    id: icon

    readonly property alias collect: collect
    readonly property alias react: react
    readonly property alias wobble: wobble

    size: 56

    Director {
        id: collect
        asset: Timeline {
            TweenValueTrack { name: "CurrencyCollectTrack"; TweenValueTrackClip { duration: 0.6 } }
            PropertyTrack { target: icon; property: "scale"; resets: true; keys: [0, 1, 0.1, 1.25, 0.5, 1.15, 0.6, 1] }
        }
    }
    Director {
        id: react
        asset: Timeline { PropertyTrack { target: icon; property: "scale"; keys: [0, 1, 0.06, 1.4, 0.25, 1] } }
    }
    // Shakes the whole holder.
    Director {
        id: wobble
        asset: Timeline {
            PropertyTrack {
                target: icon.parent; property: "rotation"
                keys: [0, 0, 0.06, -7, 0.16, 7, 0.26, -5, 0.36, 3, 0.46, 0]
            }
        }
    }
}

import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import "../Controls"

// Presents a new card at the position of this item. The card's back trembles until light bursts out of it. Then the
// front appears.
Item {
    id: reveal

    required property Item front
    required property Item flash // covers the screen
    readonly property alias effects: effects
    readonly property alias director: director

    Item {
        id: aura
        Rays { size: 1900; tint: effects.glowColor; secondsPerTurn: 18 }
        Glow { size: 1400; light: effects.glowColor; opacity: 0.8 }
    }
    RarityReveal { id: effects; moment: 0.85 } // when the front replaces the back
    ImageComponent {
        id: back
        anchors.centerIn: parent
        width: 400
        height: 560
        source: "sprites/rewards/CardBack.svg"
        colors: Theme.toneOf(Qt.darker(effects.glowColor, 1.2))

        Rectangle { id: heat; anchors.fill: parent; radius: 48; color: Theme.white }
    }

    Director {
        id: director
        asset: Timeline {
            PropertyTrack { target: back; property: "scale"; keys: [0, 0.3, 0.2, 1.08, 0.3, 1, 0.72, 0.88, 0.85, 1.5] }
            PropertyTrack {
                target: back; property: "rotation"
                keys: [0, -25, 0.2, 0, 0.3, 2, 0.38, -2, 0.46, 3, 0.53, -4, 0.6, 5, 0.66, -5, 0.72, 5, 0.8, 0]
            }
            PropertyTrack { target: back; property: "opacity"; keys: [0.85, 1, 0.86, 0] }
            PropertyTrack { target: heat; property: "opacity"; keys: [0.35, 0, 0.85, 1] }
            PropertyTrack { target: aura; property: "scale"; keys: [0, 0, 0.3, 0.55, 0.75, 0.4, 1, 1.1, 1.3, 1] }
            PropertyTrack { target: reveal.flash; property: "opacity"; keys: [0.76, 0, 0.86, 0.9, 1.15, 0] }
            PropertyTrack { target: reveal.front; property: "opacity"; keys: [0.85, 0, 0.86, 1] }
            PropertyTrack { target: reveal.front; property: "scale"; keys: [0.85, 0.8, 1, 1.08, 1.2, 1] }
            PlayAudioEventTrack { PlayAudioEventClip { start: 0.05; eventData: "audio/rewards/Suspense" } }
        }
    }
}

import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import Tovrask.Timeline
import "../Controls"

// The back and the movements of a card in the reward grid. The children are the card's face.
GridRewardCardUiView {
    id: card

    default property alias face: front.data
    required property Director faceIntro // starts when the card's face has become visible
    property real way: 0 // progress of the flight, from 0 to 1
    readonly property var tone: Theme.toneOf(cardColor)

    overlayButton: button
    legendaryEffects: legendary
    mythicEffects: mythic
    appearTimeline: appear
    flipTimeline: flip
    flyAwayTimeline: leave

    width: 200
    height: 280

    Item {
        id: flyer
        x: card.origin.x * (1 - card.way)
        y: card.origin.y * (1 - card.way) - 700 * card.way * (1 - card.way) // The card flies in an arc.
        width: card.width
        height: card.height
        scale: 0

        Item {
            id: light
            x: card.width / 2
            y: card.height / 2

            Glow { id: halo; size: 400; light: card.glowColor; opacity: 0.55 }
            Rays { id: legendary; size: 560; tint: card.glowColor; secondsPerTurn: 14 }
            Glow { id: wave; size: 520; light: card.glowColor; opacity: 0; source: "sprites/rewards/Shockwave.svg" }
        }
        Item {
            id: body
            width: card.width
            height: card.height
            transform: Scale { id: turn; origin.x: card.width / 2 }

            ImageComponent { id: back; anchors.fill: parent; source: "sprites/rewards/CardBack.svg"; colors: card.tone }
            Item {
                id: front
                anchors.fill: parent
                opacity: 0
                ImageComponent { anchors.fill: parent; source: "sprites/rewards/CardFace.svg"; colors: card.tone }
            }
            Rectangle { id: flash; anchors.fill: parent; radius: 24; color: Theme.white; opacity: 0 }
        }
        Sparkles {
            id: flare; x: light.x; y: light.y; area: Qt.size(150, 220); burst: 22; speed: 380; drag: 0.9; size: 40
            startColor: card.glowColor
        }
        SceneObject {
            id: mythic
            CardFrameVfx { light: card.glowColor }
            Sparkles { x: light.x; y: light.y; area: Qt.size(230, 300); playsWhenEnabled: true; rate: 14; speed: 30 }
        }
    }
    ButtonComponent { id: button; anchors.fill: parent }

    Director {
        playsWhenEnabled: true
        endMode: Director.Loop
        initialTime: 2.4 * Math.random() // Neighbouring cards must not sway synchronously.
        asset: Timeline {
            PropertyTrack { target: body; property: "y"; keys: [0, 0, 1.2, -6, 2.4, 0] }
            PropertyTrack { target: halo; property: "scale"; keys: [0, 1, 1.2, 1.1, 2.4, 1] }
        }
    }
    Director {
        id: appear
        asset: Timeline {
            // Each key is [time, progress, speed]. The card slows down at the end.
            PropertyTrack { target: card; property: "way"; keys: [[0, 0, 4], [0.45, 1, 0]] }
            PropertyTrack { target: flyer; property: "scale"; keys: [0, 0, 0.03, 0.25, 0.4, 1.1, 0.55, 1] }
            PropertyTrack { target: flyer; property: "rotation"; keys: [[0, -200, 900], [0.42, 5, 0], [0.55, 0, 0]] }
            PlayAudioEventTrack { PlayAudioEventClip { start: 0.02; eventData: "audio/interface/Card" } }
        }
    }
    Director {
        id: flip
        asset: Timeline {
            duration: 1
            PropertyTrack { target: turn; property: "xScale"; keys: [0, 1, 0.16, 0, 0.32, 1] }
            PropertyTrack { target: body; property: "scale"; keys: [0, 1, 0.16, 1.22, 0.34, 1.16, 0.5, 0.97, 0.6, 1] }
            PropertyTrack { target: body; property: "rotation"; keys: [0, 0, 0.16, -7, 0.36, 3, 0.55, 0] }
            PropertyTrack { target: back; property: "opacity"; keys: [0.155, 1, 0.16, 0] }
            PropertyTrack { target: front; property: "opacity"; keys: [0.155, 0, 0.16, 1] }
            PropertyTrack { target: flash; property: "opacity"; keys: [0.05, 0, 0.17, 0.9, 0.42, 0] }
            PropertyTrack { target: halo; property: "opacity"; keys: [0, 0.55, 0.2, 1, 0.9, 0.55] }
            PropertyTrack { target: wave; property: "scale"; keys: [[0.16, 0.3, 4], [0.65, 1.1, 0]] }
            PropertyTrack { target: wave; property: "opacity"; keys: [0.15, 0, 0.2, 1, 0.65, 0] }
            ControlTrack { target: flare; ControlClip { start: 0.16; duration: 0.84 } }
            SequenceTrack {
                target: card.faceIntro
                SequenceClip { start: 0.2; duration: 0.8; holdsBefore: true; holdsAfter: true }
            }
            SignalTrack {
                target: card
                Signal { start: 0.01; method: "OnFlipSignal" }
                Signal { start: 1; method: "OnRevealedSignal" }
            }
        }
    }
    Director {
        id: leave
        asset: Timeline {
            PropertyTrack { target: flyer; property: "scale"; keys: [0, 1, 0.08, 1.1, 0.3, 0] }
            PropertyTrack { target: flyer; property: "rotation"; keys: [0.05, 0, 0.3, 40] }
        }
    }
}

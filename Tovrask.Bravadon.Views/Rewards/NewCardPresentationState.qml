import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import "../Characters"
import "../Controls"

NewCardPresentationStateUiView {
    id: view

    championDetailsCardView: card
    duplicatesPanel: duplicates
    duplicatesToAwardText: duplicates.label
    newCardBadge: fresh
    closeButton: advance
    revealTimeline: reveal
    rarityEffects: effects

    anchors.fill: parent

    PrizeBackdrop {}
    PhoneColumn {
        id: safe

        Item {
            id: middle
            x: Theme.phoneWidth / 2
            y: safe.height / 2 + 28

            Item {
                id: aura
                Rays { size: 1900; tint: effects.glowColor; secondsPerTurn: 18 }
                Glow { size: 1400; light: effects.glowColor; opacity: 0.8 }
            }
            RarityReveal { id: effects; moment: 0.85 }
            ImageComponent {
                id: back
                x: -200
                y: -280
                width: 400
                height: 560
                source: "sprites/rewards/CardBack.svg"
                colors: Theme.toneOf(Qt.darker(effects.glowColor, 1.2))

                Rectangle { id: heat; anchors.fill: parent; radius: 48; color: Theme.white }
            }
            Item {
                id: front
                ChampionDetailsCard { id: card; x: -width / 2; y: -height / 2; scale: Math.min(1, (safe.height - 370) / height) }
            }
            Tag { id: duplicates; x: 150; y: -130; width: 130; height: 72; colors: Theme.green; label.size: Theme.fontTitle }
        }
        Label {
            id: fresh
            x: Theme.margin
            y: Theme.gap + safe.spare * 0.3
            width: Theme.phonePageWidth
            height: 90
            alignment: Qt.AlignCenter
            key: "new_card.title"
            size: Theme.fontHuge
            color: Theme.glow
            colorEnd: Theme.yellow.main
        }
        TapAnywhere { id: advance; key: "reward_grid.continue" }
    }
    Rectangle { id: flash; anchors.fill: parent; color: Theme.white; opacity: 0 }

    Director {
        id: reveal
        asset: Timeline {
            PropertyTrack { target: back; property: "scale"; keys: [0, 0.3, 0.2, 1.08, 0.3, 1, 0.72, 0.88, 0.85, 1.5] }
            PropertyTrack { target: back; property: "rotation"; keys: [0, -25, 0.2, 0, 0.3, 2, 0.38, -2, 0.46, 3, 0.53, -4, 0.6, 5, 0.66, -5, 0.72, 5, 0.8, 0] }
            PropertyTrack { target: back; property: "opacity"; keys: [0.85, 1, 0.86, 0] }
            PropertyTrack { target: heat; property: "opacity"; keys: [0.35, 0, 0.85, 1] }
            PropertyTrack { target: aura; property: "scale"; keys: [0, 0, 0.3, 0.55, 0.75, 0.4, 1, 1.1, 1.3, 1] }
            PropertyTrack { target: flash; property: "opacity"; keys: [0.76, 0, 0.86, 0.9, 1.15, 0] }
            PropertyTrack { target: front; property: "opacity"; keys: [0.85, 0, 0.86, 1] }
            PropertyTrack { target: front; property: "scale"; keys: [0.85, 0.8, 1, 1.08, 1.2, 1] }
            PropertyTrack { target: fresh; property: "scale"; keys: [1.1, 0, 1.3, 1.15, 1.45, 1] }
            PropertyTrack { target: duplicates; property: "scale"; keys: [1.4, 0, 1.6, 1.3, 1.75, 1] }
            PlayAudioEventTrack { PlayAudioEventClip { start: 0.05; eventData: "audio/rewards/Suspense" } }
        }
    }
}

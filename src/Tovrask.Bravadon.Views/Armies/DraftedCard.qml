import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import "../Controls"

// A card that flies face down from the deck to its place and turns over there.
DraftedCardUiView {
    id: card

    readonly property point deck: Qt.point(180, 1000) // below the cards
    property real way: 0 // from 0 at the deck to 1 at the card's place
    property real turn: -1 // from -1, where the card shows its back, to 1

    portrait: picture
    frame: rim
    classIcon: championClass
    originIcon: origin
    favorite: heart
    button: tap
    draftedTimeline: deal

    width: 140
    height: 160

    Pressable {
        id: tap
        x: (card.deck.x - card.x) * (1 - card.way)
        y: (card.deck.y - card.y) * (1 - card.way)
        width: card.width
        height: card.height
        opacity: Math.min(1, card.way * 8)

        Item {
            anchors.fill: parent
            rotation: 200 * (1 - card.way)
            transform: Scale { origin.x: card.width / 2; xScale: Math.abs(card.turn) }

            ImageComponent { anchors.fill: parent; source: "sprites/cards/Card.svg"; colors: Theme.toneOf(card.color) }
            Icon { id: picture; x: (card.width - size) / 2; y: 10; size: 120 }
            ImageComponent { id: rim; anchors.fill: parent }
            Icon { id: championClass; x: -4; y: -4; size: 44 }
            Icon { id: origin; x: card.width - size + 4; y: -4; size: 44 }
            Icon { id: heart; x: card.width - size - 4; y: 118; size: 32; source: "sprites/symbols/Heart.svg" }
            ImageComponent {
                visible: card.turn < 0
                anchors { fill: parent; margins: -4 }
                source: "sprites/events/CardBack.svg"
                colors: Theme.blue
            }
        }
    }

    Director {
        id: deal
        asset: Timeline {
            duration: 0.55
            PropertyTrack { target: card; property: "way"; keys: [0, 0, 0.32, 1] }
            PropertyTrack { target: card; property: "turn"; keys: [0.32, -1, 0.55, 1] }
            PlayAudioEventTrack { PlayAudioEventClip { start: 0.32; eventData: "audio/interface/Card" } }
        }
    }
}

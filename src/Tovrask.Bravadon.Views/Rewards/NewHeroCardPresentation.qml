import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import Tovrask.Timeline
import "../Controls"

// The background for the card of a hero that a new league brings.
NewHeroCardPresentationUiView {
    id: presentation

    readonly property real cardTop: card ? card.y : 0
    readonly property real cardMiddle: card ? card.y + card.height / 2 : 0

    title: headline
    rarityEffects: turn.effects
    revealTimeline: reveal
    continueButton: advance

    anchors.fill: parent

    PrizeBackdrop {}
    TapAnywhere { id: advance; key: "reward_grid.continue" }
    PhoneColumn {
        CardReveal {
            id: turn
            x: Theme.phoneWidth / 2
            y: presentation.cardMiddle
            front: presentation.card
            flash: presentation.flash
        }
        Label {
            id: headline
            x: Theme.margin
            y: presentation.cardTop - 180
            width: Theme.phonePageWidth
            height: 90
            alignment: Qt.AlignCenter
            key: "new_hero.title"
            size: Theme.fontHuge
            color: Theme.glow
            colorEnd: Theme.yellow.main
        }
    }
    Director {
        id: reveal
        asset: Timeline {
            SequenceTrack { target: turn.director; SequenceClip { duration: 1.3 } }
            PropertyTrack { target: headline; property: "scale"; keys: [1.1, 0, 1.3, 1.15, 1.45, 1] }
        }
    }
}

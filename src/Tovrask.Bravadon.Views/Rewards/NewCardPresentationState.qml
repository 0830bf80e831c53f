import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import Tovrask.Timeline
import "../Characters"
import "../Controls"

NewCardPresentationStateUiView {
    championDetailsCardView: card
    duplicatesPanel: duplicates
    duplicatesToAwardText: duplicates.label
    newCardBadge: fresh
    closeButton: advance
    revealTimeline: reveal
    rarityEffects: turn.effects

    anchors.fill: parent

    PrizeBackdrop {}
    PhoneColumn {
        id: safe

        Item {
            x: Theme.phoneWidth / 2
            y: safe.height / 2 + 28

            CardReveal { id: turn; front: face; flash: dazzle }
            Item {
                id: face
                ChampionDetailsCard {
                    id: card; x: -width / 2; y: -height / 2
                    scale: Math.min(1, (safe.height - 370) / height) // leaves room for the texts above and below
                }
            }
            Tag {
                id: duplicates; x: 150; y: -130; width: 130; height: 72; colors: Theme.green
                label.size: Theme.fontTitle
            }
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
    Rectangle { id: dazzle; anchors.fill: parent; color: Theme.white; opacity: 0 }

    Director {
        id: reveal
        asset: Timeline {
            SequenceTrack { target: turn.director; SequenceClip { duration: 1.3 } }
            PropertyTrack { target: fresh; property: "scale"; keys: [1.1, 0, 1.3, 1.15, 1.45, 1] }
            PropertyTrack { target: duplicates; property: "scale"; keys: [1.4, 0, 1.6, 1.3, 1.75, 1] }
        }
    }
}

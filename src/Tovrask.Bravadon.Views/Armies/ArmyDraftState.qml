import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import "../Controls"
import "../Events"
import "../Rewards"

ArmyDraftStateUiView {
    continueButton: advance
    rerollButton: again
    draftChampionsUiView: champions
    draftHeroesUiView: heroes
    draftCountdownTimer: timer
    draftSequenceTimeline: dealAll
    draftChampionsTimeline: dealChampions

    anchors.fill: parent

    component Hand: DraftedCardsUiView {
        id: hand

        property real zoom: 1 // largest scale of the cards; if they are too wide for their parent, they are smaller
        readonly property alias sequence: sequence

        cardPrefab: Component { DraftedCard {} }
        cardsParent: grid
        draftedSequence: sequence

        x: (parent.width - width) / 2
        width: grid.width * grid.scale
        height: grid.height * grid.scale + Theme.gapTiny

        Grid {
            id: grid
            columns: children.length > 9 ? 4 : 3
            columnSpacing: columns > 3 ? Theme.gapSmall : 44
            rowSpacing: 14
            transformOrigin: Item.TopLeft
            scale: Math.min(hand.zoom, (hand.parent.width + Theme.gap) / Math.max(1, width))
        }
        TimelineSequenceListComponent { id: sequence }
    }

    Backdrop {}

    PhoneColumn {
        id: safe

        readonly property real zoom: 1 + Math.min(0.12, spare / 2500) // Tall screens show larger cards.

        Ribbon {
            id: ribbon; x: (Theme.phoneWidth - width) / 2; y: 64 + safe.spare * 0.15; width: 440; key: "draft.title"
        }
        Countdown {
            id: timer; x: Theme.gapTiny; y: ribbon.y + 30; width: 132; size: Theme.fontSmall; colors: Theme.red
        }

        Column {
            x: Theme.margin
            y: ribbon.y + ribbon.height + safe.spare * 0.16
            width: Theme.phonePageWidth
            spacing: Theme.gap + safe.spare * 0.08
            scale: Math.min(1, (buttons.y - y - Theme.gap) / height)
            transformOrigin: Item.Top

            Section {
                z: 1 // The cards of the heroes fly in front of the section below.

                Heading { key: "draft.heroes" }
                Hand { id: heroes; zoom: safe.zoom }
            }
            Section {
                Heading { key: "draft.champions" }
                Hand { id: champions; zoom: safe.zoom }
            }
        }

        Row {
            id: buttons
            x: (Theme.phoneWidth - width) / 2
            y: safe.height - height - Theme.margin - safe.spare * 0.08
            spacing: Theme.gap

            ReRoll { id: again; width: 280; height: Theme.buttonHeight }
            Button { id: advance; width: 340; look: Button.Yellow; key: "draft.continue" }
        }
    }

    Director {
        id: dealAll
        asset: Timeline {
            PropertyTrack { target: ribbon; property: "scale"; keys: [0, 0.5, 0.16, 1.08, 0.26, 0.98, 0.32, 1] }
            SequenceListTrack {
                target: heroes.sequence
                useDynamicDelay: true
                SequenceListClip { start: 0.2; duration: 0.85; holdsBefore: true; holdsAfter: true }
            }
            SequenceListTrack {
                target: champions.sequence
                useDynamicDelay: true
                SequenceListClip { start: 0.7; duration: 1.4; holdsBefore: true; holdsAfter: true }
            }
            PropertyTrack { target: again; property: "opacity"; keys: [1.8, 0, 2.1, 1] }
            PropertyTrack { target: advance; property: "opacity"; keys: [1.8, 0, 2.1, 1] }
        }
    }
    Director {
        id: dealChampions
        asset: Timeline {
            SequenceListTrack {
                target: champions.sequence; useDynamicDelay: true
                SequenceListClip { duration: 1.2; holdsAfter: true }
            }
            // The button appears after the new cards.
            PropertyTrack { target: again; property: "opacity"; keys: [1.2, 0, 1.4, 1] }
        }
    }
}

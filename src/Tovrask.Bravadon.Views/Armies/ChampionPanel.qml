import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import "../Controls"

// The strip of champion cards below a board, and the touch area on the board. The panel fills its parent, and other
// controls lie in front of the panel.
ChampionPanelUiView {
    id: panel

    property real bottomMargin: 0 // space for a bar below the cards
    property real topMargin: 78 // space for a row above the cards; the open filter does not cover this row
    property alias isShaded: shelf.visible // shows a dark background behind the cards
    property alias hasBoard: boardSide.active // If false, touches above the cards reach the items behind this panel.
    property alias hasCards: cards.visible // If false, the panel only takes touches on the board.
    property bool hasFilterBelow: false // If false, the filter button is beside the cards.
    readonly property bool isFilterOpen: filter.isOpen
    readonly property real cardsTop: cards.y

    sideIndicator: side
    scroller: strip
    positionerUiView: cardsSide
    positionerWorldView: boardSide
    filter: filter
    championPlacedTimeline: placed
    championDragStartedTimeline: taken

    anchors.fill: parent

    ChampionPositionerWorldView {
        id: boardSide
        area: board
        hand: hand
        dragOffset: Qt.vector3d(0, 0.25, 0)
        doubleClickDetector: detector
        synergyLinePrefab: BezierLineComponent {
            sources: ["sprites/synergies/Line.svg"]
            thickness: 24
            segmentsAmount: 9
            bezierLineProfile: [0, 0, 0.5, 1, 1, 0]
            heightMultiplier: 0.7
        }
        width: panel.width
        height: cards.y

        PointerArea { id: board; anchors.fill: parent }
        DoubleClickDetectorComponent { id: detector }
    }

    Item {
        id: cards
        y: panel.height - panel.bottomMargin - height
        width: panel.width
        height: 146

        Rectangle {
            id: shelf
            anchors.fill: parent
            gradient: Gradient {
                GradientStop { position: 0; color: Qt.alpha(Theme.ink, 0) }
                GradientStop { position: 0.3; color: Qt.alpha(Theme.ink, 0.56) }
                GradientStop { position: 1; color: Qt.alpha(Theme.ink, 0.75) }
            }
        }
        ChampionPanelScrollerUiView {
            id: strip

            property int firstCells: 4 // created while the screen loads; the others follow when there is time

            x: filter.active && !panel.hasFilterBelow ? filter.buttonPlace.right : 0
            width: parent.width - x
            height: parent.height
            isCentered: true
            padding: 12
            spacing: 8
            cellViewSize: 224 // the width of a cell, which contains two cards
            cellPrefab: ChampionPanelCellUiView {
                width: 224
                height: 146

                ChampionCard { y: 14 }
                ChampionCard { x: width + 8; y: 14 }
            }
        }
        SceneObject { id: side; x: cards.width; y: cards.height / 2 } // stands for a card that is not visible
    }

    ChampionFilter {
        id: filter
        drawerBottom: cards.y - panel.topMargin
        buttonPlace: panel.hasFilterBelow ?
            Qt.rect((panel.width - Theme.phonePageWidth) / 2, cards.y + cards.height + 14, 92, 84) :
            Qt.rect(6, cards.y + 28, 68, 96)
    }

    ChampionPanelPositionerUiView {
        id: cardsSide
        cardTransformer: border
        scroller: strip
        canvas: above

        ChampionCardTransformerComponent { id: border; transformationPoint: cards }
    }

    // A dragged champion lies in front of everything: over the board as a figure, elsewhere as a card.
    WorldObject { id: hand; sortingOffset: -1000 }
    Item { id: above; anchors.fill: parent }

    Director {
        id: placed
        asset: Timeline {
            PropertyTrack { target: shelf; property: "opacity"; keys: [0, 1, 0.12, 0.6, 0.4, 1] }
        }
    }
    Director {
        id: taken
        asset: Timeline {
            PropertyTrack { target: shelf; property: "opacity"; keys: [0, 1, 0.1, 0.8, 0.3, 1] }
            PlayAudioEventTrack { PlayAudioEventClip { eventData: "audio/interface/PickUp" } }
        }
    }
}

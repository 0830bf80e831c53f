import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// The filter of the champion cards: a button near the cards, and a drawer above them.
ChampionFilterUiView {
    id: filter

    property real drawerBottom: height
    property rect buttonPlace

    originRow: origins
    classRow: classes
    filterButton: opener
    clearButton: clearer
    favoritesButton: favorites
    favoritesFrame: frame
    missingFavoritesLabel: nobody
    drawer: drawer
    openTimeline: open
    closeTimeline: close

    anchors.fill: parent

    cellPrefab: ChampionFilterCellUiView {
        icon: picture
        button: area
        selectedBackground: chosen
        width: 60
        height: 60

        SceneObject {
            id: chosen
            anchors.fill: parent

            Rectangle {
                anchors.fill: parent; radius: 16; color: Theme.purple.main; border { width: 4; color: Theme.glow }
            }
        }
        Icon { id: picture; anchors.centerIn: parent; size: 44 }
        ButtonComponent { id: area; anchors.fill: parent; pressedAudio: "audio/interface/Button" }
    }

    Button {
        id: opener
        x: filter.buttonPlace.x
        y: filter.buttonPlace.y
        width: filter.buttonPlace.width
        height: filter.buttonPlace.height
        look: filter.isOpen ? Button.Blue : Button.Purple
        icon: "sprites/symbols/Filter.svg"
        iconSize: 46

        Icon { active: filter.isFiltering; x: parent.width - 28; y: -10; size: 36; source: "sprites/cards/OnBoard.svg" }
    }

    SceneObject {
        id: drawer
        x: (filter.width - width) / 2
        y: filter.drawerBottom - height
        width: Theme.phoneWidth - 2 * Theme.gapSmall
        height: 164
        transformOrigin: Item.Bottom

        PointerArea { anchors.fill: parent } // keeps touches from the board behind the drawer
        Panel { anchors.fill: parent }
        ScrollArea {
            id: originArea; x: 20; y: 14; width: 512; height: 60
            content: origins

            Row { id: origins; spacing: 4 }
        }
        ScrollArea {
            id: classArea; x: originArea.x; y: originArea.y + originArea.height + 4; width: 392; height: 60
            content: classes

            Row { id: classes; spacing: 4 }
        }
        SceneObject {
            id: frame
            active: false
            x: favorites.x - 2
            y: favorites.y - 2
            width: favorites.width + 4
            height: favorites.height + 4

            Rectangle {
                anchors.fill: parent; radius: 18; color: Theme.purple.main; border { width: 4; color: Theme.glow }
            }
        }
        Pressable {
            id: favorites
            x: originArea.x + originArea.width + 10
            y: originArea.y
            width: 60
            height: 60

            ImageComponent { anchors.centerIn: parent; width: 44; height: 44; source: "sprites/symbols/Heart.svg" }
        }
        Button {
            id: clearer
            active: filter.isFiltering
            x: favorites.x + favorites.width + 14
            y: originArea.y
            width: 64
            height: 60
            look: Button.Red
            icon: "sprites/symbols/Cross.svg"
            iconSize: 26
        }
        Label {
            id: nobody
            active: false
            x: classArea.x + classArea.width + 8
            y: classArea.y + 14
            width: clearer.x + clearer.width - x
            alignment: Qt.AlignHCenter
            key: "champion_filter.no_favorites"
            size: Theme.fontSmall
        }
    }
    Director {
        id: open
        asset: Timeline {
            PropertyTrack { target: drawer; property: "scale"; keys: [0, 0.7, 0.1, 1.04, 0.18, 1]; resets: true }
            PropertyTrack { target: drawer; property: "opacity"; keys: [0, 0, 0.08, 1]; resets: true }
        }
    }
    Director {
        id: close
        asset: Timeline {
            PropertyTrack { target: drawer; property: "scale"; keys: [0, 1, 0.1, 0.8]; resets: true }
            PropertyTrack { target: drawer; property: "opacity"; keys: [0, 1, 0.1, 0]; resets: true }
        }
    }
}

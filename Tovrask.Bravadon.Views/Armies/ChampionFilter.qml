import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// A button beside the bar below the cards, and a drawer above them.
ChampionFilterUiView {
    id: filter

    property real drawerBottom: height
    property real barTop: height - 124

    originRow: origins
    classRow: classes
    filterButton: opener
    clearButton: clearer
    favoritesButton: favorites
    favoritesFrame: frame
    missingFavoritesLabel: nobody
    drawer: drawer
    openTimeline: open

    anchors.fill: parent

    cellPrefab: ChampionFilterCellUiView {
        icon: picture
        button: area
        selectedBackground: chosen
        width: 60
        height: 60

        SceneObject {
            id: chosen

            Rectangle { width: 60; height: 60; radius: 16; color: Theme.purple.main; border { width: 4; color: Theme.glow } }
        }
        ImageComponent { id: picture; x: 8; y: 8; width: 44; height: 44; keepsShape: true }
        ButtonComponent { id: area; width: 60; height: 60; pressedAudio: "audio/interface/Button" }
    }

    Button {
        id: opener
        x: 24
        y: filter.barTop + 14
        width: 92
        height: 84
        look: filter.isFiltering ? Button.Green : Button.Purple
        icon: "sprites/symbols/Filter.svg"
    }

    SceneObject {
        id: drawer
        x: (filter.width - width) / 2
        y: filter.drawerBottom - height
        width: Theme.columnWidth - 2 * Theme.gapSmall
        height: 164
        transformOrigin: Item.Bottom

        PointerArea { anchors.fill: parent }
        Panel { anchors.fill: parent }
        Row { id: origins; x: 20; y: 14; spacing: 4 }
        Row { id: classes; x: 20; y: 78; spacing: 4 }
        SceneObject {
            id: frame
            active: false

            Rectangle { x: 540; y: 12; width: 64; height: 64; radius: 18; color: Theme.purple.main; border { width: 4; color: Theme.glow } }
        }
        Pressable {
            id: favorites
            x: 542
            y: 14
            width: 60
            height: 60

            ImageComponent { x: 8; y: 8; width: 44; height: 44; source: "sprites/symbols/Heart.svg" }
        }
        Button {
            id: clearer
            x: 616
            y: 14
            width: 64
            height: 60
            look: Button.Red
            icon: "sprites/symbols/Cross.svg"
            iconSize: 26
        }
        Label {
            id: nobody
            active: false
            x: 420
            y: 92
            width: 260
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
}

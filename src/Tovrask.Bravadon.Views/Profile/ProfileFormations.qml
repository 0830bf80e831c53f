import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

PlayerProfileFormationsUiView {
    pager: decks
    championPlacePrefab: ProfileChampionPlace {}
    championHolder: champions
    armyDeckCellPrefab: Button { width: 88; height: Theme.smallButtonHeight }
    buttonHolder: buttons
    totalNumberOfChampionPlaces: 10

    width: parent.width
    height: section.height

    Section {
        id: section

        ProfilePager { id: decks; hasDots: false }
        Grid { id: champions; columns: 5; spacing: Theme.gapSmall }
        Row { id: buttons; anchors.horizontalCenter: parent.horizontalCenter; spacing: Theme.gapSmall }
    }
}

import QtQuick
import Tovrask.Bravadon.Views
import "../Armies"
import "../Characters"
import "../Controls"

AlbumStateUiView {
    closeButton: page.closeButton
    sortingButton: sorting
    cardsCollectedLabel: found.label
    cardsCollectedFill: found.fill
    heroesSection: heroes
    sectionsHolder: sections
    championsSectionPrefab: AlbumSection {}
    championCardPrefab: AlbumCard { championUiView: champion; ChampionCardPicture { id: champion } }
    heroCardPrefab: AlbumCard { heroUiView: hero; HeroCard { id: hero } }
    anchors.fill: parent

    Page {
        id: page
        titleKey: "home.album"

        ProgressBar {
            id: found
            anchors.verticalCenter: sorting.verticalCenter
            x: 40; width: sorting.x - x - Theme.gap // begins behind the picture
            colors: Theme.yellow
        }
        Icon { anchors.verticalCenter: sorting.verticalCenter; size: 76; source: "sprites/home/Album.svg" }
        Button {
            id: sorting
            x: parent.width - width; width: 270; height: Theme.smallButtonHeight
        }
        ScrollColumn {
            anchors { fill: parent; topMargin: sorting.height + Theme.gapSmall }

            AlbumSection {
                id: heroes; key: "collection.heroes"; icon: "sprites/battle/Crown.svg"; color: Theme.purple.main
            }
            Column { id: sections; spacing: Theme.gap }
        }
    }
}

import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Armies"
import "../Characters"
import "../Controls"

LeagueCollectionStateUiView {
    id: screen

    closeButton: page.closeButton
    landmark: building
    titleText: page.title
    unlockText: caption
    prestigeRequiredText: cost.label
    heroes: heroSection
    champions: championSection
    artifacts: artifactSection
    anchors.fill: parent

    Page {
        id: page

        ScrollColumn {
            anchors.fill: parent

            Item {
                width: parent.width
                height: 280

                ImageComponent {
                    id: building; x: (parent.width - width) / 2; width: 292; height: 256
                    overlay: Qt.alpha(Theme.night, screen.isLeagueLocked ? 0.45 : 0)
                }
                Icon {
                    active: screen.isLeagueLocked; x: (parent.width - size) / 2; y: 96; size: 96
                    source: "sprites/symbols/Lock.svg"
                }
                PrestigeTag { id: cost; visible: screen.isLeagueLocked; x: parent.width / 2; y: 214; size: 52 }
                Label { id: caption; y: 250; width: parent.width; alignment: Qt.AlignHCenter }
            }
            LeagueCollectionSection {
                id: heroSection
                key: "leagues.collection.heroes"
                entriesPerRow: 3
                unlockDelay: 0.15
                entryPrefab: Component {
                    LeagueCollectionEntry {
                        hero: card
                        nameText: name
                        width: 189 // On a phone, three cards fill a row.
                        height: 252

                        Label { id: name; y: -6; width: parent.width; alignment: Qt.AlignHCenter }
                        HeroCard { id: card; y: 35; transformOrigin: Item.TopLeft; scale: parent.width / width }
                    }
                }
            }
            LeagueCollectionSection {
                id: championSection
                key: "leagues.collection.champions"
                unlockDelay: 0.3
                entryPrefab: Component {
                    LeagueCollectionEntry {
                        card: champion
                        width: 137 // On a phone, four cards fill a row.
                        height: 157

                        ChampionCardPicture { id: champion; transformOrigin: Item.TopLeft; scale: parent.width / width }
                    }
                }
            }
            LeagueCollectionSection {
                id: artifactSection
                key: "leagues.collection.artifacts"
                unlockDelay: 0.5
                entryPrefab: Component {
                    LeagueCollectionEntry {
                        icon: artifact
                        width: 137 // as wide as a champion
                        height: width

                        Well { anchors.fill: parent }
                        Icon { id: artifact; anchors.centerIn: parent; size: 104 }
                    }
                }
            }
        }
    }
}

import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

PlayerProfileGameProgressUiView {
    heroStatistics: hero.found
    championsStatistics: champion.found
    artifactStatistics: artifact.found
    championsDefeated: champions.value
    heroesDefeated: heroes.value
    mostUsedChampion: champion
    mostUsedHero: hero
    mostUsedArtifact: artifact

    width: parent.width
    height: section.height

    // How many champions, heroes or artifacts were found, and the most used one below. In the other order, the number
    // seems to belong to the name.
    component Kind: PlayerProfileMostUsedUiView {
        id: kind

        property string key
        readonly property alias found: found

        image: picture
        nameText: name

        width: (parent.width - 2 * Theme.gapSmall) / 3
        height: name.y + 42

        Well { anchors.fill: parent }
        Label {
            id: found; x: Theme.gapSmall; y: 8; width: kind.width - 2 * x
            size: Theme.fontLarge; alignment: Qt.AlignHCenter
        }
        Label {
            id: caption; x: found.x; y: found.y + 46; width: found.width; key: kind.key; size: Theme.fontSmall
            color: Theme.faint; alignment: Qt.AlignHCenter
        }
        Plate {
            id: plate
            x: (kind.width - width) / 2
            y: caption.y + 42
            width: 124
            height: 128
            colors: picture.active ? Theme.toneOf(kind.rarityColor) : Theme.plate

            Label {
                active: !picture.active; anchors.fill: parent; text: "?"; size: Theme.fontHuge; color: Theme.faint
                alignment: Qt.AlignCenter
            }
            Icon { id: picture; x: 10; y: 8; size: 104 }
        }
        Label {
            id: name; x: found.x; y: plate.y + plate.height + 2; width: found.width
            size: Theme.fontSmall; color: Theme.gold; alignment: Qt.AlignHCenter
        }
    }

    Section {
        id: section

        Label {
            width: parent.width; key: "player_profile.collection"; size: Theme.fontLarge; color: Theme.gold
            alignment: Qt.AlignHCenter
        }
        Row {
            width: parent.width
            spacing: Theme.gapSmall

            Kind { id: champion; key: "player_profile.champions" }
            Kind { id: hero; key: "player_profile.heroes" }
            Kind { id: artifact; key: "player_profile.artifacts" }
        }
        Row {
            width: parent.width
            spacing: Theme.gapSmall

            ProfileFigure {
                id: champions; key: "player_profile.champions_defeated"; icon: "sprites/symbols/Blademaster.svg"
            }
            ProfileFigure { id: heroes; key: "player_profile.heroes_defeated"; icon: "sprites/symbols/BrokenHeart.svg" }
        }
    }
}

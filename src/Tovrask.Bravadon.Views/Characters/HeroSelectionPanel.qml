import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

HeroSelectionPanelUiView {
    list: list
    heroPrefab: ClickableHeroUiView {
        heroUiView: card
        selectedGlow: glow
        upgradableIndicator: arrow
        button: area
        width: card.width
        height: card.height

        Pressable {
            id: area
            anchors.fill: parent

            SceneObject {
                id: glow
                active: false
                anchors.fill: parent

                Rectangle { radius: 24; color: Theme.gold; anchors { fill: parent; margins: -5 } }
                Director {
                    playsWhenEnabled: true
                    asset: Timeline {
                        PropertyTrack {
                            target: area; property: "scale"; keys: [0, 0.9, 0.12, 1.12, 0.25, 1]; resets: true
                        }
                    }
                }
            }
            HeroCard { id: card }
            Icon { id: arrow; active: false; x: 70; y: 78; size: 42; source: "sprites/cards/Upgrade.svg" }
        }
    }
    height: 124

    ReorderableScrollComponent {
        id: list; anchors.fill: parent; clip: false; isCentered: true; cellSize: 108 + Theme.gapSmall
        padding: Theme.gapSmall
    }
}

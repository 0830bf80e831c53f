import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

HeroSelectionPanelUiView {
    id: panel

    list: list
    heroPrefab: ClickableHeroUiView {
        heroUiView: card
        selectedGlow: glow
        upgradableIndicator: arrow
        button: area
        width: 108
        height: 124

        Pressable {
            id: area
            anchors.fill: parent

            SceneObject {
                id: glow
                active: false

                Rectangle { x: -5; y: -5; width: 118; height: 134; radius: 24; color: Theme.gold }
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
        id: list; anchors.fill: parent; clip: false; isCentered: true; cellSize: 120; padding: 12
    }
}

import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// A synergy with a gem for each champion that its tiers require. There is a gap between the gems of two tiers.
SynergyUiView {
    id: synergy

    property int firstCells: 3 // number of gems that are created before the screen is shown for the first time

    synergyImage: icon
    synergyTiersHolder: gems
    synergyCanvasGroup: group
    disabledAlphaValue: 0.45
    synergyGlowTimeline: glow
    backgroundSelected: selected
    button: area

    width: 66
    height: 78

    synergyUnitPrefab: SynergyTierUnitUiView {
        id: gem

        activeTierUnitImage: full
        potentialActiveTimeline: potential
        activatedTimeline: activated
        activatedFromTransformPosition: origin

        width: hasGapBefore ? 17 : 13 // The pictures of the gems are wider, so they overlap.
        height: 16

        Item {
            x: gem.width - 14
            width: 16
            height: 16

            ImageComponent { width: 16; height: 16; source: "sprites/synergies/UnitEmpty.svg" }
            ImageComponent {
                id: full
                width: 16
                height: 16
                source: "sprites/synergies/Unit.svg"
                colors: ({main: gem.color})
            }
            Item { id: origin }
            Item {
                id: flyer

                property real way: 0 // 0: at the champion; 1: at this gem

                x: origin.x + (8 - origin.x) * way
                y: origin.y + (8 - origin.y) * way
                opacity: 0

                ImageComponent {
                    anchors.centerIn: parent
                    width: 44
                    height: 44
                    source: "sprites/synergies/Unit.svg"
                    colors: ({main: gem.color})
                }
            }
            Particles {
                id: sparks
                x: 8
                y: 8
                sources: ["sprites/effects/Star.svg"]
                startColor: gem.color
                burst: 10
                speed: 90
                drag: 0.9
                lifetime: 0.5
                size: 14
                opacities: [0, 1, 1, 0]
            }
        }
        Director {
            id: potential
            endMode: Director.Loop
            asset: Timeline {
                PropertyTrack { target: full; property: "scale"; keys: [0, 1, 0.25, 1.45, 0.5, 1]; resets: true }
                PropertyTrack { target: full; property: "opacity"; keys: [0, 1, 0.25, 0.65, 0.5, 1]; resets: true }
            }
        }
        Director {
            id: activated
            asset: Timeline {
                duration: 1
                PropertyTrack { target: flyer; property: "opacity"; keys: [0, 1, 0.45, 1, 0.5, 0]; resets: true }
                PropertyTrack { target: flyer; property: "way"; keys: [0, 0, 0.45, 1]; resets: true }
                PropertyTrack {
                    target: full; property: "scale"; keys: [0, 0, 0.42, 0, 0.55, 1.9, 0.75, 1]; resets: true
                }
                ControlTrack { target: sparks; ControlClip { start: 0.45; duration: 0.55 } }
            }
        }
    }

    component Tile: ImageComponent { x: 4; width: 58; height: 58; source: "sprites/synergies/Tile.svg" }

    // The background behind the picture. It is visible while the picture is faded.
    Tile { colors: Theme.well }
    Item {
        id: group
        anchors.fill: parent

        Tile {
            id: tile
            colors: ({
                main: Qt.darker(synergy.synergyColor, 1.15),
                light: Qt.lighter(synergy.synergyColor, 1.3),
                dark: Qt.darker(synergy.synergyColor, 1.8)
            })
        }
        Icon { id: icon; x: 15; y: 10; size: 36 }
        Tile { id: shine; opacity: 0; source: "sprites/synergies/Selected.svg" }
        ImageComponent {
            id: selected; active: false; x: 2; y: -2; width: 62; height: 62; source: "sprites/synergies/Selected.svg"
        }
    }
    Rectangle { x: gems.x - 4; y: 55; width: gems.width + 8; height: 18; radius: 9; color: Theme.ink }
    Row { id: gems; anchors.horizontalCenter: parent.horizontalCenter; y: 56 }
    ButtonComponent { id: area; anchors.fill: parent; pressedAudio: "audio/interface/Button" }

    Director {
        id: glow
        endMode: Director.Loop
        asset: Timeline {
            PropertyTrack { target: shine; property: "opacity"; keys: [0, 1, 0.3, 0.4, 0.6, 1]; resets: true }
            PropertyTrack { target: tile; property: "scale"; keys: [0, 1, 0.3, 1.07, 0.6, 1]; resets: true }
        }
    }
}

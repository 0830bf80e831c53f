import QtQuick
import Host.Qt
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import "../Artifacts"
import "../Controls"
import "../Home"
import "../Onboarding"
import "../TokenShop"
import "Scenery"

DungeonStateUiView {
    id: view

    heroAndHealthDetailsButton: heroButton
    backButton: back
    dungeonMapUiView: map
    playerHero: hero
    heroDetailsUiView: health
    artifactPanelUiView: artifacts
    artifactTooltipSettings: tooltip
    tokenShopEntry: tokenShop

    anchors.fill: parent

    ScreenTransitionMusicDataComponent { musicEventData: "audio/music/Calm" }

    DungeonMapUiView {
        id: map

        readonly property real blockHeight: 1300 // DungeonMapData::BlockHeight
        readonly property real padding: Math.max(0, view.height - blockHeight) / 2 + 20 // at both ends of the map

        blockUiPrefab: DungeonBlock {}
        scrollParentTransform: blocks
        scroller: area
        newStageScrollDirector: toNextStage
        newDungeonScrollDirector: toFirstStage
        spotlightComponent: spotlight
        ambientOceanLoopAudioData: "audio/weather/Ocean"

        anchors.fill: parent

        ScrollArea {
            id: area
            anchors.fill: parent
            orientation: Qt.Vertical
            content: sea

            Item {
                id: sea
                width: view.width
                height: map.amountOfBlocks * map.blockHeight + 2 * map.padding

                // The sea is larger than the map, because the player can pull the map beyond its ends.
                Sea { anchors { fill: parent; margins: -view.height / 2 } }
                Column {
                    id: waves
                    leftPadding: (sea.width - 960) / 2
                    opacity: 0.22

                    Repeater {
                        model: 8 // enough for four blocks

                        ImageComponent { width: 960; height: 650; maxPixels: 720; source: "sprites/dungeon/Waves.svg" }
                    }
                }
                Item { id: blocks; x: sea.width / 2; y: map.padding - 30 }
            }
        }

        Ornament {
            asset: Timeline { PropertyTrack { target: waves; property: "x"; keys: [0, -22, 3, 22, 6, -22] } }
        }
        Director {
            id: toNextStage
            asset: Timeline {
                PropertyTrack { target: map; property: "scrollProgress"; keys: [0, 0, 1, 1] }
                PropertyTrack { target: hero; property: "rotation"; keys: [0, 0, 0.4, -9, 1, 0] }
                PlayAudioEventTrack { PlayAudioEventClip { eventData: "audio/interface/Transition" } }
            }
        }
        Director {
            id: toFirstStage
            asset: Timeline {
                PropertyTrack { target: map; property: "scrollProgress"; keys: [0, 0, 4, 1] }
                PlayAudioEventTrack { PlayAudioEventClip { eventData: "audio/dungeon/Voyage" } }
            }
        }
    }

    ImageComponent { anchors.fill: parent; maxPixels: 256; opacity: 0.7; source: "sprites/shared/Vignette.svg" }
    Shade { y: view.height - height; height: safe.below + 200; rotation: 180 } // behind the hero

    SafeArea {
        id: safe

        DungeonHero { id: hero; x: 122; y: safe.height - 150; scale: 0.82 }
        ButtonComponent {
            id: heroButton
            x: hero.x - width / 2
            y: hero.y - height
            width: 200
            height: 200
            pressedAudio: "audio/interface/Button"
        }
        ArtifactsPanel {
            id: artifacts
            x: health.x + health.width + Theme.gapSmall
            y: safe.height - 116
            width: safe.width - x - Theme.gapSmall
        }
        TooltipSettingsComponent {
            id: tooltip
            arrowPosition: 3 // at the bottom
            offset: "0,26"
            arrowOffset: "0,26"
        }
        CloseButton { id: back; x: safe.width - width - Theme.gapTiny; y: Theme.currencyBarHeight }
        DungeonTokenShopEntry { id: tokenShop; x: Theme.margin; y: 84 }
    }

    Spotlight { id: spotlight }

    // This part comes after the spotlight, whose shade must not cover the health.
    HeroDetails {
        id: health
        x: safe.x + 14
        y: safe.y + safe.height - height - Theme.gapLarge
        colors: Theme.player
        changeY: -104
    }
}

import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// A champion's card in the panel. While the champion is on the board, a smaller card with a mark is shown instead.
ChampionCardUiView {
    id: card

    tapButton: tap
    draggableImage: image
    cardGroup: group
    dragOffset: Qt.point(0, -46) // The finger must not hide the dragged image.
    effectsPlayer: wobbles
    wobbleDirector: struck
    emptyFrame: empty
    boardMark: mark
    foreground: front
    background: back
    width: 108
    height: 124

    component Sway: PropertyTrack {
        property: "rotation"; keys: [0, 0, 0.2, -4, 0.4, 4, 0.6, -4, 0.8, 0]; resets: true
    }

    Well { id: empty; active: false; anchors.fill: parent }
    ChampionCardPicture { id: back; isPlaced: true; scale: 0.9 }
    ImageComponent {
        id: mark; x: (card.width - width) / 2; y: 52; width: 40; height: 40; source: "sprites/cards/OnBoard.svg"
    }

    SceneObject {
        id: group
        anchors.fill: parent

        // The image needs a size of its own, because it leaves the group while the player drags it.
        SceneObject {
            id: image
            width: card.width
            height: card.height

            SceneObject {
                id: shaken
                anchors.fill: parent

                ChampionCardPicture { id: front }
            }
        }
    }

    DoubleClickButtonComponent {
        id: tap
        button: area
        doubleClickDetector: detector
        anchors.fill: parent

        ButtonComponent { id: area; anchors.fill: parent; pressedAudio: "audio/interface/Button" }
        DoubleClickDetectorComponent { id: detector }
    }

    Director {
        id: struck
        asset: Timeline {
            PropertyTrack { target: card; property: "scale"; keys: [0, 1, 0.08, 1.25, 0.2, 0.94, 0.3, 1]; resets: true }
        }
    }
    ChampionCardFxPlayer {
        id: wobbles
        wobbleTimeline: wobble

        Director {
            id: wobble
            asset: Timeline {
                GroupTrack {
                    name: "WobbleLoopIntro"
                    PropertyTrack {
                        target: shaken; property: "scale"; keys: [0, 1, 0.1, 1.16, 0.2, 1.06, 0.8, 1.06]
                        resets: true
                    }
                    Sway { target: shaken }
                }
                GroupTrack { name: "WobbleLoop"; Sway { target: shaken } }
                GroupTrack {
                    name: "WobbleOutroToLarge"
                    PropertyTrack {
                        target: shaken; property: "scale"; keys: [0, 0.5, 0.14, 1.12, 0.24, 0.96, 0.32, 1]
                        resets: true
                    }
                }
                GroupTrack {
                    name: "WobbleOutroToSmall"
                    // The last scale is the one that the card in the background also has at rest.
                    PropertyTrack {
                        target: back; property: "scale"; keys: [0, 1.1, 0.12, 0.8, 0.22, 0.94, 0.3, 0.9]
                        resets: true
                    }
                }
            }
        }
    }
}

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

    Well { id: empty; active: false; anchors.fill: parent }
    ChampionCardPicture {
        id: back
        isPlaced: true
        scale: 0.9
    }
    ImageComponent {
        id: mark
        x: 34
        y: 52
        width: 40
        height: 40
        source: "sprites/cards/OnBoard.svg"
    }

    SceneObject {
        id: group
        width: 108
        height: 124

        SceneObject {
            id: image
            width: 108
            height: 124

            SceneObject {
                id: shaken
                width: 108
                height: 124

                ChampionCardPicture { id: front }
            }
        }
    }

    DoubleClickButtonComponent {
        id: tap
        button: area
        doubleClickDetector: detector
        width: 108
        height: 124

        ButtonComponent {
            id: area
            width: 108
            height: 124
            pressedAudio: "audio/interface/Button"
        }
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
                    PropertyTrack {
                        target: shaken; property: "rotation"; keys: [0, 0, 0.2, -4, 0.4, 4, 0.6, -4, 0.8, 0]
                        resets: true
                    }
                }
                GroupTrack {
                    name: "WobbleLoop"
                    PropertyTrack {
                        target: shaken; property: "rotation"; keys: [0, 0, 0.2, -4, 0.4, 4, 0.6, -4, 0.8, 0]
                        resets: true
                    }
                }
                GroupTrack {
                    name: "WobbleOutroToLarge"
                    PropertyTrack {
                        target: shaken; property: "scale"; keys: [0, 0.5, 0.14, 1.12, 0.24, 0.96, 0.32, 1]
                        resets: true
                    }
                }
                GroupTrack {
                    name: "WobbleOutroToSmall"
                    PropertyTrack {
                        target: back; property: "scale"; keys: [0, 1.1, 0.12, 0.8, 0.22, 0.94, 0.3, 0.9]
                        resets: true
                    }
                }
            }
        }
    }
}

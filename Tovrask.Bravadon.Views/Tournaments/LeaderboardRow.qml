import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import Tovrask.Timeline

LeaderboardRowUiView {
    id: row
    rowNumberText: number
    fightPanel: fight
    playerCard: mover
    playerSelectedRow: selected
    opponentSelectedRow: rival
    playerPanel: player
    hiddenPanel: hidden
    eliminatedPanel: eliminated
    battlePanel: health
    winPanel: winner
    battleDetailsButton: details
    victoryShield: victory
    drawShield: draw
    defeatShield: defeat
    heroImage: portrait
    levelBadge: badge
    levelBadgeImage: badgeImage
    levelText: level
    playerNameText: name
    playerHealthText: healthLeft
    playerHealthBar: bar
    moveInDirector: enter
    searchingDirector: reveal
    roundResultDirector: result
    fightDirector: call

    width: 720
    height: 106

    component Card: ImageComponent { anchors.fill: parent; border: 32; source: "sprites/shared/Button.svg" }

    // ---- The place ----

    TextComponent {
        id: number
        y: 20
        width: 84
        alignment: Qt.AlignHCenter
        font.pixelSize: 46
        font.weight: Font.Black
        outlineColor: "#33164f"
        outlineWidth: 6
    }
    SceneObject {
        id: fight
        x: 8
        y: 16
        width: 70
        height: 70

        ImageComponent { anchors.fill: parent; source: "sprites/symbols/Battle.svg" }
    }

    // ---- Who holds it ----

    SceneObject {
        id: mover
        width: row.width
        height: row.height

        Item {
            id: card
            x: 84
            width: 622
            height: 104

            Card { colors: ({main: "#6a4bb8", light: "#9277dc", dark: "#443088"}) }
            SceneObject {
                id: rival
                anchors.fill: parent
                Card { colors: ({main: "#d6504a", light: "#ff9c7a", dark: "#9c2f45"}) }
            }
            SceneObject {
                id: selected
                anchors.fill: parent
                Card { colors: ({main: "#45b94e", light: "#a8ec72", dark: "#2a8b4c"}) }
            }
            SceneObject {
                id: hidden
                anchors.fill: parent

                TextComponent {
                    anchors.fill: parent
                    alignment: Qt.AlignCenter
                    text: "?"
                    font.pixelSize: 60
                    font.weight: Font.Black
                    color: "#b9a3ee"
                    outlineColor: "#33164f"
                    outlineWidth: 6
                }
            }
            SceneObject {
                id: player
                anchors.fill: parent

                ImageComponent {
                    id: tile
                    x: 14
                    y: 8
                    width: 84
                    height: 84
                    source: "sprites/battle/Portrait.svg"
                    colors: selected.active ? {main: "#2f9a52", light: "#b6f58a", dark: "#1f7048"}
                            : rival.active ? {main: "#a8374a", light: "#ffa25e", dark: "#7c2440"}
                                           : {main: "#4f3a9c", light: "#a888ea", dark: "#33246e"}

                    ImageComponent { id: portrait; x: 7; y: 3; width: 70; height: 70; keepsShape: true }
                }
                SceneObject {
                    id: badge
                    x: 76
                    y: 58
                    width: 40
                    height: 40

                    ImageComponent { id: badgeImage; anchors.fill: parent; keepsShape: true }
                    TextComponent {
                        id: level
                        anchors.fill: parent
                        alignment: Qt.AlignCenter
                        font.pixelSize: 21
                        font.weight: Font.Black
                        outlineColor: "#33164f"
                        outlineWidth: 3
                    }
                }
                TextComponent {
                    id: name
                    x: 122
                    y: health.active ? 10 : 30
                    width: 380
                    shrinks: true
                    font.pixelSize: 29
                    font.bold: true
                    outlineColor: "#33164f"
                    outlineWidth: 3
                }
                SceneObject {
                    id: health
                    x: 122
                    y: 51
                    width: 380
                    height: 36

                    ImageComponent {
                        anchors.fill: parent
                        border: 18
                        source: "sprites/battle/TeamBar.svg"

                        SkewedRectangleComponent {
                            id: bar
                            x: 5
                            y: 5
                            width: parent.width - 10
                            height: 26
                            border: 12
                            source: "sprites/shared/BarFill.svg"
                            colors: ({main: "#ff6f61", light: "#ffb199", dark: "#d8434e"})
                        }
                    }
                    TextComponent {
                        id: healthLeft
                        anchors.fill: parent
                        alignment: Qt.AlignCenter
                        font.pixelSize: 22
                        font.bold: true
                        outlineColor: "#33164f"
                        outlineWidth: 3
                    }
                }
                SceneObject {
                    id: winner
                    x: 524
                    y: 18
                    width: 80
                    height: 60

                    ImageComponent { anchors.fill: parent; source: "sprites/battle/Crown.svg" }
                }
            }
            SceneObject {
                id: eliminated
                anchors.fill: parent

                Card { source: "sprites/shared/Button.svg"; opacity: 0.72; colors: ({main: "#4a4160", light: "#6b6284", dark: "#332b48"}) }
                ImageComponent {
                    id: brokenHeart
                    x: 524
                    y: 12
                    width: 74
                    height: 74
                    source: "sprites/symbols/BrokenHeart.svg"
                }
            }
            ButtonComponent {
                id: details
                x: 522
                y: 9
                width: 84
                height: 82
                pressedAudio: "audio/interface/Button"
                clickedTimeline: clicked

                Card { id: victory; colors: ({main: "#45b94e", light: "#a8ec72", dark: "#2a8b4c"}) }
                Card { id: draw; colors: ({main: "#3f9ff2", light: "#bfeaff", dark: "#2a63c8"}) }
                Card { id: defeat; colors: ({main: "#f4593b", light: "#ffa25e", dark: "#c83a3c"}) }
                ImageComponent { x: 20; y: 15; width: 44; height: 44; source: "sprites/symbols/Statistics.svg" }
                Director {
                    id: clicked
                    asset: Timeline { PropertyTrack { name: "PressedTrack"; property: "scale"; keys: [0, 0.9, 0.1, 1.08, 0.22, 1] } }
                }
            }
        }
    }

    // ---- What happens to them ----

    Director {
        id: enter
        asset: Timeline {
            duration: 0.45
            PropertyTrack { target: card; property: "x"; keys: [0, 740, 0.28, 70, 0.36, 92, 0.44, 84] }
            PropertyTrack { target: number; property: "scale"; keys: [0.15, 0, 0.32, 1.25, 0.42, 1] }
            PlayAudioEventTrack { PlayAudioEventClip { start: 0.05; eventData: "audio/interface/Card" } }
        }
    }
    Director {
        id: reveal
        asset: Timeline {
            duration: 1
            PropertyTrack { target: hidden; property: "scale"; keys: [0, 1, 0.2, 1.3, 0.4, 0.9, 0.6, 1.4, 0.75, 0] }
            PropertyTrack { target: player; property: "scale"; keys: [0.65, 0, 0.82, 1.06, 0.92, 1] }
        }
    }
    Director {
        id: result
        asset: Timeline {
            duration: 2.4
            TweenValueTrack { name: "HealthTweenValueTrack"; TweenValueTrackClip { duration: 0.8; holdsAfter: true } }
            PropertyTrack { target: winner; property: "scale"; keys: [0.1, 0, 0.3, 1.4, 0.42, 0.92, 0.52, 1] }
            GroupTrack {
                name: "EliminationTrack"
                PropertyTrack { target: eliminated; property: "opacity"; keys: [0.8, 0, 0.9, 1] }
                PropertyTrack { target: brokenHeart; property: "scale"; keys: [0.85, 2.6, 1.02, 0.85, 1.12, 1.1, 1.2, 1] }
                PropertyTrack { target: card; property: "rotation"; keys: [1, 0, 1.05, -1.6, 1.13, 1.2, 1.22, 0] }
                PlayAudioEventTrack { PlayAudioEventClip { start: 0.95; eventData: "audio/interface/Eliminated" } }
            }
            TweenValueTrack {
                name: "ShuffleTweenPositionTrack"
                TweenValueTrackClip { start: 1.4; duration: 0.8; holdsAfter: true; interpolationCurve: [0, 0, 0.75, 1.04, 1, 1] }
            }
        }
    }
    Director {
        id: call
        asset: Timeline {
            duration: 0.7
            PropertyTrack { target: number; property: "opacity"; keys: [0, 1, 0.12, 0] }
            PropertyTrack { target: fight; property: "scale"; keys: [0.08, 0, 0.3, 1.45, 0.45, 0.9, 0.6, 1.05, 0.7, 1] }
            PropertyTrack { target: fight; property: "rotation"; keys: [0.08, -50, 0.3, 12, 0.45, -6, 0.6, 0] }
        }
    }
}

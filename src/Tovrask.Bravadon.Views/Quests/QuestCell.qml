import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

QuestCellUiView {
    id: cell

    readonly property real fullHeight: 156 // includes the gap to the next cell
    property real presence: 1 // the share of the full height that the cell takes up in the list

    icon: picture
    descriptionText: description
    progressFill: progress.fill
    progressText: progress.label
    rewardHolder: reward
    rewardText: reward
    claimButton: claim
    infoButton: info
    claimableLook: claimable
    collectedLook: collected
    enterTimeline: enter
    gleamTimeline: gleam
    shrinkTimeline: shrink
    resetTimeline: reset

    width: Theme.pageWidth
    height: Math.max(1, fullHeight * presence)

    Item {
        id: card
        y: (cell.height - cell.fullHeight) / 2
        width: cell.width
        height: 144

        Plate {
            anchors.fill: parent
            colors: collected.active ? Theme.well : claimable.active ? Theme.deepened(Theme.green) : Theme.plate
        }
        Well {
            id: frame
            x: 14
            y: 12
            width: 112
            height: 112

            SceneObject {
                id: claimable
                active: false
                anchors.centerIn: parent

                Rays { size: 170; secondsPerTurn: 12 }
                Ornament {
                    asset: Timeline {
                        PropertyTrack {
                            target: picture; property: "scale"; keys: [0, 1, 0.2, 1.15, 0.5, 1, 1.6, 1]
                            resets: true
                        }
                    }
                }
            }
            Icon { id: picture; anchors.centerIn: parent; size: 92; opacity: description.opacity }
        }
        Paragraph {
            id: description; x: progress.x + 2; y: 10; width: progress.width; height: 72
            opacity: collected.active ? 0.55 : 1; alignment: Qt.AlignVCenter
        }
        ProgressBar {
            id: progress; x: frame.x + frame.width + 14; y: 84; width: claim.x - x - 18
            colors: claimable.active ? Theme.yellow : Theme.blue; opacity: description.opacity
        }
        // The gleam is only visible on the filled part of the bar.
        Item {
            id: filled
            x: progress.x + 10
            y: progress.y + progress.fill.y
            height: progress.fill.height
            clip: true

            Rectangle {
                id: sheen
                width: 90
                height: parent.height
                opacity: 0
                gradient: Gradient {
                    orientation: Gradient.Horizontal
                    GradientStop { position: 0; color: Qt.alpha(Theme.white, 0) }
                    GradientStop { position: 0.5; color: Theme.white }
                    GradientStop { position: 1; color: Qt.alpha(Theme.white, 0) }
                }
            }
        }
        Label {
            id: reward; x: claim.x; y: 10; width: claim.width; height: 48; size: Theme.fontLarge; color: Theme.gold
            alignment: Qt.AlignCenter
        }
        Button {
            id: claim; x: card.width - width - 16; y: 60; width: 166; height: 68; look: Button.Green
            key: "battle_pass.claim"
        }
        SceneObject {
            id: collected
            active: false
            x: claim.x
            width: claim.width

            Icon { x: (parent.width - size) / 2; y: 20; size: 66; source: "sprites/rewards/Check.svg" }
            Label {
                y: 88; width: parent.width; height: 34; key: "quest.claimed"; size: Theme.fontSmall; color: Theme.good
                alignment: Qt.AlignCenter
            }
        }
        Pressable {
            id: info; x: -8; y: -10; width: 60; height: 60
            Icon { anchors.centerIn: parent; size: 44; source: "sprites/symbols/Info.svg" }
        }
        Rectangle { id: flash; anchors.fill: parent; radius: 24; color: Theme.white; opacity: 0 }
    }

    Director {
        id: enter
        asset: Timeline {
            PropertyTrack { target: card; property: "x"; keys: [0, 120, 0.2, -8, 0.3, 0] }
            PropertyTrack { target: card; property: "opacity"; keys: [0, 0, 0.14, 1] }
        }
    }
    Director {
        id: gleam
        onPlayed: filled.width = Math.max(0, progress.fill.width * progress.fill.fillAmount - 10)
        asset: Timeline {
            PropertyTrack { target: sheen; property: "opacity"; keys: [0, 0.55, 0.7, 0]; resets: true }
            PropertyTrack { target: sheen; property: "x"; keys: [0, -90, 0.7, progress.width]; resets: true }
            PropertyTrack {
                target: picture; property: "rotation"; keys: [0, 0, 0.12, -9, 0.28, 8, 0.42, -4, 0.54, 0]
                resets: true
            }
        }
    }
    // While the cell has no height, the view moves it to the end of the list.
    Director {
        id: shrink
        asset: Timeline {
            PropertyTrack { target: flash; property: "opacity"; keys: [0, 0.7, 0.3, 0] }
            PropertyTrack { target: card; property: "scale"; keys: [0, 1, 0.1, 1.04, 0.3, 1, 0.55, 0, 0.62, 0, 0.9, 1] }
            PropertyTrack { target: cell; property: "presence"; keys: [0.3, 1, 0.58, 0, 0.62, 0, 0.85, 1] }
            SignalTrack { target: cell; Signal { start: 0.6; method: "OnShrunk" } }
        }
    }
    Director {
        id: reset
        asset: Timeline {
            PropertyTrack { target: flash; property: "opacity"; keys: [0, 0.7, 0.4, 0] }
            PropertyTrack { target: picture; property: "rotation"; keys: [0, 0, 0.5, 360] }
        }
    }
}

import QtQuick
import Host.Qt
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import "../Controls"

EventBaseCellUiView {
    id: cell

    readonly property bool isOpen: availability <= EventBaseCellUiView.InProgress
    readonly property bool isCompleted: availability === EventBaseCellUiView.Completed

    // Frames and chips have a colour for each availability.
    readonly property var frames: [Theme.yellow, Theme.green, Theme.blue, Theme.purple, Theme.grey]
    readonly property var chips: [Theme.yellow, Theme.green, Theme.well, Theme.well, Theme.well]
    readonly property var badges: ({17: Theme.blue, 18: Theme.purple, 27: Theme.red, 28: Theme.grey})

    eventTitle: title
    eventBottomStatus: status.label
    badgeText: badge.label
    additionalText: best
    eventsCreativeHolder: frame.holder
    eventTimerUiView: timer
    invisibleButton: card
    lockedTimeline: refused
    unlockHighlightTimeline: highlight
    unlockScaleTimeline: appear

    width: Theme.columnWidth
    height: 450

    Pressable {
        id: card
        x: Theme.margin
        y: 14
        width: Theme.pageWidth
        height: cell.height - 40

        CreativeFrame {
            id: frame
            anchors.fill: parent
            colors: cell.frames[cell.availability]

            Rectangle { anchors.fill: parent; visible: cell.isCompleted; color: Qt.alpha(Theme.night, 0.5) }
            Rectangle {
                y: parent.height - height
                width: parent.width
                height: 130
                gradient: Gradient {
                    GradientStop { position: 0; color: Qt.alpha(Theme.night, 0) }
                    GradientStop { position: 0.5; color: Qt.alpha(Theme.night, 0.7) }
                    GradientStop { position: 1; color: Qt.alpha(Theme.night, 0.9) }
                }
            }
            Rectangle { id: flash; anchors.fill: parent; opacity: 0; color: Theme.glow }
        }

        Tag {
            id: badge; x: Theme.gapLarge; y: -14; width: 230
            colors: cell.badges[cell.badgeGradientIndex] ?? Theme.grey
        }
        Countdown { id: timer; x: card.width - width - Theme.gapLarge; y: -12; width: 300; size: Theme.fontSmall }

        Icon {
            id: mark
            active: cell.isCompleted || cell.availability === EventBaseCellUiView.Locked
            x: (card.width - size) / 2
            y: (card.height - 190) / 2
            size: 140
            source: cell.isCompleted ? "sprites/events/Done.svg" : "sprites/symbols/Lock.svg"
        }

        Item {
            y: card.height - 96
            opacity: cell.isCompleted ? 0.6 : 1

            Label { id: best; x: 36; y: -24; width: 400; size: Theme.fontSmall; color: Theme.gold }
            Label {
                id: title; x: 36; width: status.x - x - Theme.gapSmall; height: 64; size: 40
                alignment: Qt.AlignVCenter
            }
            Tag {
                id: status
                active: label.text !== ""
                x: card.width - width - 30
                width: cell.availability === EventBaseCellUiView.Locked ? 260 : 190
                height: 66
                colors: cell.chips[cell.availability]
            }
        }

        Particles {
            active: cell.isOpen
            playsWhenEnabled: true
            x: status.x + status.width / 2
            y: card.height - 70
            sources: ["sprites/effects/Star.svg"]
            rate: 2
            area: Qt.size(status.width, 50)
            speed: 16
            size: 22
            sizes: [0, 0, 0.4, 1, 1, 0]
        }
    }

    Director {
        id: refused
        asset: Timeline {
            PropertyTrack { target: card; property: "x"; keys: [0, 24, 0.06, 10, 0.14, 36, 0.22, 16, 0.3, 24] }
            PropertyTrack { target: mark; property: "rotation"; keys: [0, 0, 0.08, -16, 0.18, 14, 0.28, -8, 0.38, 0] }
            PlayAudioEventTrack { PlayAudioEventClip { eventData: "audio/interface/Refused" } }
        }
    }
    Director {
        id: highlight
        asset: Timeline {
            PropertyTrack {
                target: flash; property: "opacity"; keys: [0, 0, 0.4, 0.6, 0.9, 0, 1.3, 0.4, 1.9, 0]; resets: true
            }
        }
    }
    Director {
        id: appear
        asset: Timeline {
            PropertyTrack {
                target: cell; property: "scale"; keys: [0, 0.8, 0.2, 1.06, 0.34, 0.98, 0.44, 1]; resets: true
            }
            PlayAudioEventTrack { PlayAudioEventClip { start: 0.1; eventData: "audio/interface/Reward" } }
        }
    }
}

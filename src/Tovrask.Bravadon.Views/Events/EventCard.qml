import QtQuick
import Host.Qt
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import "../Controls"

EventBaseCellUiView {
    id: cell

    readonly property bool isOpen: availability <= EventBaseCellUiView.InProgress
    readonly property bool isCompleted: availability === EventBaseCellUiView.Completed

    // the tone for each value of `availability`
    readonly property var frameTones: [Theme.yellow, Theme.green, Theme.blue, Theme.purple, Theme.grey]
    readonly property var statusTones: [Theme.yellow, Theme.green, Theme.well, Theme.well, Theme.well]
    // the tones for a daily, weekly, limited and locked event
    readonly property var badgeTones: ({17: Theme.blue, 18: Theme.purple, 27: Theme.red, 28: Theme.grey})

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
    height: 450 // On tall screens, the list makes its cards higher.

    Pressable {
        id: card

        property real shake: 0

        x: Theme.margin
        y: 14
        width: Theme.pageWidth
        height: cell.height - 40
        transform: Translate { x: card.shake }

        CreativeFrame {
            id: frame
            anchors.fill: parent
            colors: cell.frameTones[cell.availability]

            Rectangle { anchors.fill: parent; visible: cell.isCompleted; color: Qt.alpha(Theme.night, 0.5) }
            // Darkens the picture behind the texts.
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
            colors: cell.badgeTones[cell.badgeGradientIndex] ?? Theme.grey
        }
        Countdown { id: timer; x: card.width - width - Theme.gapLarge; y: -12; width: 300; size: Theme.fontSmall }

        Icon {
            id: mark
            active: cell.isCompleted || cell.availability === EventBaseCellUiView.Locked
            x: (card.width - size) / 2
            y: (card.height - size) / 2 - 25
            size: 140
            source: cell.isCompleted ? "sprites/events/Done.svg" : "sprites/symbols/Lock.svg"
        }

        Item {
            id: texts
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
                // For a locked event, the text is longer.
                width: cell.availability === EventBaseCellUiView.Locked ? 260 : 190
                height: 66
                colors: cell.statusTones[cell.availability]
            }
        }

        Particles {
            active: cell.isOpen
            playsWhenEnabled: true
            x: status.x + status.width / 2
            y: texts.y + 26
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
            PropertyTrack { target: card; property: "shake"; keys: [0, 0, 0.06, -14, 0.14, 12, 0.22, -8, 0.3, 0] }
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

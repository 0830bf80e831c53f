import QtQuick
import Host.Qt
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import "../Controls"
import "../Tournaments"

EventsPopupStateUiView {
    id: view

    closeButton: page.closeButton
    playButton: play
    infoTooltipButton: info
    infoTooltipSettings: infoTooltip
    eventsTitle: page.title
    eventsDescription: description
    eventWinConditionsDescription: goal
    completedText: over
    playButtonEnergy: cost
    eventTimerUiView: timer
    energyRestoreTimerUiView: energy.timer
    creativeHolder: frame.holder
    conditionsSection: rules
    eventConditionsHolder: conditions
    tournamentModifiersPanelUiView: modifiers
    rewardHolder: rewards
    depleteEnergyDirector: deplete

    // All items in the row of rewards have the same height, so that the signs and texts are in the middle.
    rewardPlusPrefab: Label {
        text: "+"; height: 116; size: Theme.fontTitle; alignment: Qt.AlignCenter; color: Theme.faint
    }
    rewardPrefab: EventsPopupRewardUiView {
        rewardImage: picture
        rewardAmountText: amount
        width: 136
        height: 116

        Well { anchors.fill: parent }
        Icon { id: picture; anchors.centerIn: parent; size: 104 }
        Label { id: amount; y: 70; width: parent.width - 10; size: Theme.fontLarge; alignment: Qt.AlignRight }
    }

    anchors.fill: parent

    Page {
        id: page
        footer: [
            Label {
                id: over; width: 600; height: Theme.buttonHeight; size: Theme.fontTitle; color: Theme.good
                alignment: Qt.AlignCenter
            },
            Button {
                id: play
                width: 380
                look: Button.Yellow

                Tag {
                    id: cost
                    x: play.width - width + Theme.gap
                    y: -24
                    width: 104
                    colors: Theme.well
                    label { text: "1"; x: 52; width: 36 }

                    Icon { x: 12; y: 4; size: 42; source: "sprites/events/Energy.svg" }
                }
            }
        ]

        ScrollColumn {
            id: list
            anchors.fill: parent
            // If there is free space below the sections, they move down.
            transform: Translate { y: 0.4 * Math.max(0, list.spare) }

            Item {
                width: parent.width
                height: frame.height + Theme.gapSmall

                CreativeFrame {
                    id: frame; width: parent.width; height: 290 + Math.min(180, page.safeArea.spare * 0.45)
                }
                Countdown { id: timer; x: (parent.width - width) / 2; y: frame.height - 36; width: 340 }
                Pressable {
                    id: info
                    x: parent.width - width - Theme.gap
                    y: Theme.gap
                    width: 76
                    height: 76

                    Icon { anchors.centerIn: parent; size: 64; source: "sprites/symbols/Info.svg" }
                    // The arrow is on the right side of the tooltip.
                    TooltipSettingsComponent {
                        id: infoTooltip; arrowPosition: 1; offset: "-36,0"; arrowOffset: "-36,0"
                    }
                }

                EnergyPips {
                    id: energy
                    x: Theme.margin
                    y: Theme.margin
                    current: view.energy
                    maximum: view.maximumEnergy
                }
            }

            Section {
                Paragraph { id: description; alignment: Qt.AlignHCenter }
                Paragraph { id: goal; alignment: Qt.AlignHCenter; color: Theme.good }
                Divider {}
                Row {
                    id: rewards
                    x: (parent.width - width) / 2
                    spacing: Theme.gapSmall

                    Heading { width: 170; height: 116; alignment: Qt.AlignCenter; key: "events.rewards" }
                }
            }

            Section {
                id: rules

                Heading { key: "events.conditions" }
                SceneObject { id: conditions; width: parent.width; height: 88 }
                TournamentModifiersPanel { id: modifiers; width: parent.width }
            }
        }
    }

    Director {
        id: deplete
        asset: Timeline {
            duration: 0.7
            PropertyTrack { target: energy; property: "scale"; keys: [0, 1, 0.12, 1.15, 0.4, 1] }
            PropertyTrack { target: cost; property: "scale"; keys: [0.2, 1, 0.35, 1.4, 0.6, 0] }
            PlayAudioEventTrack { PlayAudioEventClip { eventData: "audio/battle/Ability" } }
        }
    }
}

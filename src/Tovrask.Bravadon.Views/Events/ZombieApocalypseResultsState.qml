import QtQuick
import Host.Qt
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import "../Controls"
import "../Effects"
import "Creatives"

ZombieApocalypseResultsStateUiView {
    id: view

    readonly property bool hasRecord: isNewTimeRecord || isNewZombieDefeatedRecord

    // If only one of the two records is new, the other one is shown small and pale.
    component Best: Well {
        id: best

        property bool isNew
        property bool isOutshone
        property alias icon: icon.source
        readonly property alias value: value

        width: (Theme.pageWidth - 2 * Theme.gapLarge - Theme.gap) / 2
        height: 96

        Icon { id: icon; x: 16; y: (best.height - size) / 2; size: 68 }
        Label {
            id: value
            x: icon.x + icon.size + Theme.gapTiny
            width: best.width - x - 14
            height: best.height - 4
            alignment: Qt.AlignCenter
            size: best.isOutshone ? Theme.fontLarge : 56
            color: best.isOutshone ? Theme.faint : Theme.gold
        }
        Icon {
            active: best.isNew; x: best.width - 36; y: -28; size: 60; rotation: 20
            source: "sprites/battle/Crown.svg"
        }
    }

    continueButton: advance
    survivalTimeLabel: time
    zombiesDefeatedLabel: zombies
    personalBestTitle: bestTitle
    personalBestTimeLabel: bestTime.value
    personalBestZombiesDefeatedLabel: mostZombies.value
    rewardAmountLabel: amount
    rewardImage: coins
    resultsColor: Theme.gold

    anchors.fill: parent

    ScreenTransitionMusicDataComponent { musicEventData: "audio/music/Calm" }

    Page {
        id: page
        titleKey: "event.zombies"
        colors: Theme.deepened(Theme.panel)
        closeButton.active: false
        footer: Button { id: advance; width: 340; look: Button.Green; key: "battle_over.continue" }

        CreativeFrame {
            id: frame
            y: page.safeArea.spare * 0.1
            width: parent.width
            height: 330 + Math.min(80, page.safeArea.spare / 3)
            colors: Theme.green

            ZombieApocalypse { clip: true }
        }

        // New records are shown above the results of this run. Without a new record, the results come first.
        Item {
            id: results
            y: frame.y + frame.height + Theme.margin
            width: parent.width
            height: bests.height + latest.height + Theme.gap

            Section {
                id: bests
                y: view.hasRecord ? 0 : latest.height + Theme.gap

                Heading { id: bestTitle; size: Theme.fontLarge; color: view.hasRecord ? Theme.good : Theme.soft }
                Row {
                    spacing: Theme.gap

                    Best {
                        id: bestTime; icon: "sprites/symbols/Clock.svg"; isNew: view.isNewTimeRecord
                        isOutshone: view.hasRecord && !isNew
                    }
                    Best {
                        id: mostZombies; icon: "sprites/events/Skull.svg"; isNew: view.isNewZombieDefeatedRecord
                        isOutshone: view.hasRecord && !isNew
                    }
                }
            }
            Section {
                id: latest
                y: view.hasRecord ? bests.height + Theme.gap : 0

                Label { id: time; width: parent.width; size: Theme.fontLarge; alignment: Qt.AlignHCenter }
                Label { id: zombies; width: parent.width; size: Theme.fontLarge; alignment: Qt.AlignHCenter }
            }
        }

        Row {
            id: prize
            x: (parent.width - width) / 2
            y: (results.y + results.height + parent.height - height) / 2
            spacing: Theme.gap

            Icon { id: coins; size: 140 }
            Label {
                id: amount; height: coins.size; size: Theme.fontHuge; color: Theme.gold; alignment: Qt.AlignVCenter
            }
        }

        Confetti { active: view.hasRecord; x: -30; y: results.y + 100; direction: -62 }
        Confetti { active: view.hasRecord; x: parent.width + 30; y: results.y + 100; direction: -118 }
    }

    Director {
        playsWhenEnabled: true
        asset: Timeline {
            PropertyTrack { target: results; property: "opacity"; keys: [0.2, 0, 0.5, 1] }
            PropertyTrack { target: prize; property: "scale"; keys: [0.7, 0, 0.95, 1.25, 1.15, 1] }
            PlayAudioEventTrack { PlayAudioEventClip { start: 0.1; eventData: "audio/interface/Reward" } }
            PlayAudioEventTrack { PlayAudioEventClip { start: 0.9; eventData: "audio/interface/Coins" } }
        }
    }
}

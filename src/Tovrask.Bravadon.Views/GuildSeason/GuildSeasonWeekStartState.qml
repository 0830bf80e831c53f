import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import "../Controls"
import "../Guilds"
import "../Rewards"

GuildSeasonWeekStartStateUiView {
    id: view

    // The intro animates these values.
    property real arrival: 0 // the emblem's scale
    property real words: 0 // the scale and the opacity of the texts

    component Intro: Director {
        id: intro

        required property Item screen
        required property string sound
        property real slowness: 1

        asset: Timeline {
            PlayAudioEventTrack { PlayAudioEventClip { eventData: intro.sound } }
            PropertyTrack {
                target: intro.screen; property: "arrival"
                keys: [0, 0, 0.4 * intro.slowness, 1.15, 0.6 * intro.slowness, 1]
            }
            PropertyTrack {
                target: intro.screen; property: "words"
                keys: [0, 0, 0.5 * intro.slowness, 0, 0.75 * intro.slowness, 1.1, 0.9 * intro.slowness, 1]
            }
        }
    }

    closeButton: onward
    countdownTimerUiView: closesIn
    crestUiView: crest
    seasonOnlyElements: laurels
    headerTitleText: ribbon.label
    weekHasBegunText: begun
    seasonStartTimeline: seasonIntro
    weekStartTimeline: weekIntro
    timeTillForceCloseScreen: 8 // seconds
    anchors.fill: parent

    PrizeBackdrop {}
    PhoneColumn {
        id: safe

        Item {
            x: Theme.phoneWidth / 2
            y: safe.spare * 0.45

            Item {
                y: 560
                scale: view.arrival

                Rays { size: 1000; opacity: 0.7 }
                Glow { size: 620 }
                Icon { x: -size / 2; y: -size / 2; size: 500; source: "sprites/guilds/Swords.svg" }
                Icon { id: laurels; x: -size / 2; y: -size / 2 + 30; size: 600; source: "sprites/ranks/Laurels.svg" }
                GuildCrest { id: crest; x: -size / 2; y: -size / 2; size: 320 }
            }
            Ribbon { id: ribbon; x: -width / 2; y: 90; width: 620; scale: view.words; colors: Theme.red }
            Label {
                id: begun; x: -width / 2; y: 870; width: 640; scale: view.words; size: Theme.fontTitle
                color: Theme.gold; alignment: Qt.AlignHCenter
            }
            Paragraph {
                x: -width / 2; y: 944; width: 600; opacity: view.words; color: Theme.soft; alignment: Qt.AlignHCenter
                key: "guild_arena.new_week"
            }
            Button {
                id: onward; x: -width / 2; y: 1050; width: 400; height: 116; look: Button.Yellow; key: "guild.enter"
            }
            Countdown {
                id: closesIn; x: -width / 2; y: onward.y + onward.height + 14; isFlat: true; size: Theme.fontSmall
                color: Theme.soft
            }
        }
    }
    Intro { id: seasonIntro; screen: view; sound: "audio/ranks/TierUp"; slowness: 1.6 }
    Intro { id: weekIntro; screen: view; sound: "audio/leagues/Unlock" }
}

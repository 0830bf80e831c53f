import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import "../Controls"
import "../Guilds"

GuildRaidStateUiView {
    id: view

    // the places of the two cards
    readonly property real leftX: 32
    readonly property real rightX: Theme.phoneWidth - right.width - leftX

    raidOnText: open
    raidOffText: closed
    raidStarCountdown: start
    raidEndCountdown: end
    scoutButton: scout
    disabledScoutButton: scouting
    shuffleAnimation: shuffle
    reshuffleAnimation: cover
    revealedCards: [left, right]
    anchors.fill: parent

    Valley { horizon: safe.y + table.y + 60 }
    SafeColumn {
        id: safe

        Ribbon {
            id: open; active: false; x: (Theme.columnWidth - width) / 2; y: 188 + safe.spare * 0.1; width: 520
            colors: Theme.red; key: "fortress.raids_on"
        }
        Ribbon { id: closed; x: open.x; y: open.y; width: 520; colors: Theme.purple; key: "fortress.raids_off" }
        Countdown { id: start; x: (Theme.columnWidth - width) / 2; y: open.y + 122; width: 440 }
        Countdown { id: end; active: false; x: start.x; y: start.y; width: 440 }
        Item {
            id: table
            x: (Theme.columnWidth - width) / 2
            y: (start.y + start.height + hint.y - left.height) / 2
            width: Theme.phoneWidth

            ScoutCard { id: left; x: view.leftX }
            ScoutCard { id: right; x: view.rightX }
        }
        Paragraph {
            id: hint; x: Theme.margin; y: scout.y - height - Theme.gap; width: Theme.pageWidth
            key: "fortress.scout_hint"; alignment: Qt.AlignHCenter
        }
        Button {
            id: scout; x: (Theme.columnWidth - width) / 2
            y: safe.height - height - Theme.gapLarge - safe.spare * 0.15; width: 360; height: 108
            look: Button.Yellow; size: Theme.fontTitle; icon: "sprites/symbols/Search.svg"; key: "fortress.scout"
        }
        Button {
            id: scouting; active: false; anchors.fill: scout; look: Button.Grey; size: scout.size; icon: scout.icon
            key: "fortress.scouting"
        }
    }

    // The cards change places face down, and then turn over.
    Director {
        id: shuffle
        asset: Timeline {
            duration: 1.6
            PropertyTrack { target: left; property: "turn"; keys: [0, 0, 1.05, 0, 1.35, 1] }
            PropertyTrack { target: right; property: "turn"; keys: [0, 0, 1.2, 0, 1.5, 1] }
            PropertyTrack {
                target: left; property: "x"
                keys: [0, view.leftX, 0.25, view.rightX, 0.5, view.leftX, 0.75, view.rightX, 1, view.leftX]
            }
            PropertyTrack {
                target: right; property: "x"
                keys: [0, view.rightX, 0.25, view.leftX, 0.5, view.rightX, 0.75, view.leftX, 1, view.rightX]
            }
            PropertyTrack {
                target: left; property: "y"
                keys: [0, 0, 0.12, -30, 0.25, 0, 0.37, 30, 0.5, 0, 0.62, -30, 0.75, 0, 0.87, 30, 1, 0]
            }
            PropertyTrack {
                target: right; property: "y"
                keys: [0, 0, 0.12, 30, 0.25, 0, 0.37, -30, 0.5, 0, 0.62, 30, 0.75, 0, 0.87, -30, 1, 0]
            }
            PlayAudioEventTrack {
                PlayAudioEventClip { eventData: "audio/interface/Card" }
                PlayAudioEventClip { start: 0.25; eventData: "audio/interface/Card" }
                PlayAudioEventClip { start: 0.5; eventData: "audio/interface/Card" }
                PlayAudioEventClip { start: 0.75; eventData: "audio/interface/Card" }
                PlayAudioEventClip { start: 1.1; eventData: "audio/rewards/FlipCommon" }
                PlayAudioEventClip { start: 1.25; eventData: "audio/rewards/FlipRare" }
            }
        }
    }
    // The cards turn face down, and then the shuffle begins.
    Director {
        id: cover
        asset: Timeline {
            duration: 0.4
            PropertyTrack { target: left; property: "turn"; keys: [0, 1, 0.3, 0] }
            PropertyTrack { target: right; property: "turn"; keys: [0, 1, 0.1, 1, 0.4, 0] }
            PlayAudioEventTrack { PlayAudioEventClip { eventData: "audio/rewards/FlipCommon" } }
        }
    }
}

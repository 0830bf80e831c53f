import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import Tovrask.Timeline
import "../Avatars"
import "../Controls"

TournamentBestOfXLeaderboardStateUiView {
    playerAvatarNameUiView: player
    opponentAvatarNameUiView: opponent
    titleText: page.title
    scoreText: score
    roundsPanel: rounds
    roundUiView: DuelRound {}
    buttonWithTimeoutUiView: advance
    closeButton: page.closeButton
    forfeitButton: leave
    timer: countdown
    introTimelineDirector: enter

    anchors.fill: parent

    component Side: PlayerAvatarNameUiView {
        id: side

        property alias colors: card.colors

        playerNameText: name
        avatarView: avatar
        width: 240
        height: 270

        Panel { id: card; anchors.fill: parent }
        PlayerAvatar { id: avatar; x: (side.width - size) / 2; y: Theme.gap; size: 160 }
        Label {
            id: name; x: Theme.gap; y: avatar.y + avatar.size + 2; width: side.width - 2 * x; height: 64
            alignment: Qt.AlignCenter; size: Theme.fontSmall; wraps: true
        }
    }

    Page {
        id: page
        hasCamp: rounds.room - rounds.height > 300 // if there is space for the camp below the rounds
        footer: [
            ButtonWithTimeout { id: advance; look: Button.Green; key: "battle_over.continue" },
            Button { id: leave; width: 340; look: Button.Red; key: "events.quit_tournament" }
        ]

        Item {
            id: duel
            y: Theme.gap + page.safeArea.spare * 0.25
            width: parent.width
            height: player.height

            Rays { x: duel.width / 2; y: duel.height / 2; size: 620; opacity: 0.6 }
            Side { id: player; colors: Theme.deepened(Theme.player) }
            // The animation moves the opponent within this item.
            Item { x: duel.width - opponent.width; Side { id: opponent; colors: Theme.deepened(Theme.enemy) } }
            Icon {
                id: versus
                x: (duel.width - size) / 2
                size: 150
                source: "sprites/battle/Versus.svg"

                Icon { anchors.centerIn: parent; size: 84; source: "sprites/symbols/Battle.svg" }
            }
            Label {
                id: score
                x: player.width + Theme.gapSmall
                y: versus.size - 4
                width: duel.width - 2 * x
                alignment: Qt.AlignHCenter
                size: Theme.fontHuge
                color: Theme.gold
            }
        }
        Countdown { id: countdown; x: (parent.width - width) / 2; y: duel.y + duel.height + Theme.gapSmall }
        Column {
            id: rounds

            readonly property real start: countdown.y + countdown.height + Theme.gapSmall
            readonly property real room: parent.height - start - 2 * Theme.gapLarge

            y: start + Math.max(0, room - height) * 0.3
            scale: Math.min(1, room / height)
            transformOrigin: Item.Top
            spacing: Theme.gapSmall
        }
    }

    Director {
        id: enter
        asset: Timeline {
            duration: 1.8
            PropertyTrack { target: player; property: "x"; keys: [0, -400, 0.3, 14, 0.4, 0] }
            PropertyTrack { target: opponent; property: "x"; keys: [0, 400, 0.3, -14, 0.4, 0] }
            PropertyTrack { target: versus; property: "scale"; keys: [0.25, 0, 0.42, 1.4, 0.55, 1] }
            PropertyTrack { target: score; property: "scale"; keys: [1, 0, 1.18, 1.5, 1.35, 1] }
            SequenceTrack {
                name: "CurrentRoundTrack"
                SequenceClip { start: 0.2; duration: 1.4; holdsBefore: true; holdsAfter: true }
            }
            PlayAudioEventTrack { PlayAudioEventClip { start: 0.25; eventData: "audio/interface/Intro" } }
            PlayAudioEventTrack { PlayAudioEventClip { start: 1; eventData: "audio/interface/PickUp" } }
        }
    }
}

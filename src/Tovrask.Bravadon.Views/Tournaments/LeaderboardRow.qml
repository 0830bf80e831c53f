import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import Tovrask.Timeline
import "../Avatars"
import "../Controls"
import "../Guilds"

LeaderboardRowUiView {
    id: row

    property bool hasRank: false
    readonly property real cardX: number.x + number.width // The number stays while the cards change places.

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
    cellButton: cell
    playerAvatarView: avatar
    guildCrest: crest
    rankImage: rank
    synergyImages: synergies
    guildNameText: guild
    playerNameText: name
    playerHealthText: healthLeft
    playerHealthBar: health.fill
    moveInDirector: enter
    searchingDirector: reveal
    roundResultDirector: result
    fightDirector: call

    width: Theme.phoneWidth
    height: 106

    component Card: Plate { anchors.fill: parent }
    // the result as a symbol, for players who cannot distinguish the colours
    component Outcome: Icon { x: 54; y: -8; size: 38 }

    // ---- The place ----

    Label {
        id: number
        x: Theme.margin
        width: 70
        height: 98
        alignment: Qt.AlignCenter
        size: Theme.fontTitle
    }
    // The swords replace the number of the next opponent.
    Icon { id: fight; anchors.centerIn: number; size: 62; source: "sprites/symbols/Battle.svg" }

    // ---- The player's card ----

    SceneObject {
        id: mover
        width: row.width
        height: row.height

        Item {
            id: card
            x: row.cardX
            width: Theme.phoneWidth - Theme.margin - row.cardX
            height: 104

            Card {}
            ButtonComponent { id: cell; anchors.fill: parent; clickedAudio: "audio/interface/Button" }
            Card { id: rival; colors: Theme.enemy }
            Card { id: selected; colors: Theme.green }
            Label {
                id: hidden
                anchors.fill: parent
                alignment: Qt.AlignCenter
                text: "?"
                size: Theme.fontTitle
                color: Theme.faint
            }
            SceneObject {
                id: player
                anchors.fill: parent

                PlayerAvatar { id: avatar; x: 8; y: 4; size: 92 }
                GuildCrest { id: crest; active: false; x: 12; y: 6; size: 86 }
                Icon { id: rank; active: row.hasRank; x: 62; y: 46; size: 54 }
                Label {
                    id: name
                    x: avatar.x + avatar.size + Theme.gap
                    y: health.active ? (guild.text ? 0 : 10) : (guild.text ? 16 : 30)
                    width: synergies.x - x - 8
                }
                Label {
                    id: guild
                    // If the name begins with a flag, this text starts below the first letter after the flag.
                    x: name.x + (!crest.active && name.text.startsWith("<style") ? 64 : 0)
                    y: name.y + 32
                    // Above a health bar, there is more room, because the synergies are higher.
                    width: name.width - (health.active ? 0 : x - name.x)
                    size: Theme.fontSmall - 2
                    color: Theme.gold
                }
                SceneObject {
                    id: synergies
                    x: 400
                    y: health.active ? (guild.text ? 4 : 14) : 34

                    // The first synergy is on the right.
                    Icon { x: 66; size: 30 }
                    Icon { x: 33; size: 30 }
                    Icon { size: 30 }
                }
                HealthBar {
                    id: health
                    x: name.x
                    y: guild.text ? 58 : 51
                    width: 364
                    fill.colors: Theme.green

                    Label { id: healthLeft; anchors.fill: parent; alignment: Qt.AlignCenter; size: Theme.fontSmall }
                }
                ImageComponent {
                    id: winner; x: details.x + (details.width - width) / 2; y: 18; width: 80; height: 60
                    source: "sprites/battle/Crown.svg"
                }
            }
            SceneObject {
                id: eliminated
                anchors.fill: parent

                Card { opacity: 0.72; colors: Theme.deepened(Theme.grey) }
                Icon {
                    id: brokenHeart; x: details.x + (details.width - size) / 2; y: 12; size: 74
                    source: "sprites/symbols/BrokenHeart.svg"
                }
            }
            Pressable {
                id: details
                x: card.width - width - 14
                y: 9
                width: 84
                height: 82

                Card { id: victory; colors: Theme.green; Outcome { source: "sprites/battle/Crown.svg" } }
                Card { id: draw; colors: Theme.blue }
                Card { id: defeat; colors: Theme.red; Outcome { source: "sprites/symbols/BrokenHeart.svg" } }
                Icon { x: (details.width - size) / 2; y: 15; size: 44; source: "sprites/symbols/Statistics.svg" }
            }
        }
    }

    // ---- Timelines ----

    Director {
        id: enter
        asset: Timeline {
            duration: 0.45
            PropertyTrack {
                target: card; property: "x"
                keys: [0, 860, 0.28, row.cardX - 14, 0.36, row.cardX + 8, 0.44, row.cardX]
            }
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
                PropertyTrack {
                    target: brokenHeart; property: "scale"; keys: [0.85, 2.6, 1.02, 0.85, 1.12, 1.1, 1.2, 1]
                }
                PropertyTrack { target: card; property: "rotation"; keys: [1, 0, 1.05, -1.6, 1.13, 1.2, 1.22, 0] }
                PlayAudioEventTrack { PlayAudioEventClip { start: 0.95; eventData: "audio/interface/Eliminated" } }
            }
            TweenValueTrack {
                name: "ShuffleTweenPositionTrack"
                TweenValueTrackClip {
                    start: 1.4; duration: 0.8; holdsAfter: true; interpolationCurve: [0, 0, 0.75, 1.04, 1, 1]
                }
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
            TweenValueTrack {
                name: "FightTweenValueTrack"
                TweenValueTrackClip { start: 0.08; duration: 0.3; holdsAfter: true }
            }
        }
    }
}

import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import Tovrask.Timeline
import "../Controls"

BattleIntroStateUiView {
    id: view

    playerSide: player
    enemySide: enemy
    battleNumberText: number
    battleNumberImage: mode
    matchPointText: matchPoint
    tournamentAndLeagueHeaderParent: header

    readonly property real middle: safe.height / 2 - 20

    anchors.fill: parent

    Rectangle { id: shade; anchors.fill: parent; color: Theme.night; opacity: 0 }

    PhoneColumn {
        id: safe

        HeroBattleIntro {
            id: enemy
            y: view.middle - 400
            isMirrored: true
            colors: Theme.red
        }
        HeroBattleIntro {
            id: player
            y: view.middle - 10
            colors: Theme.green
        }
        ImageComponent {
            id: versus
            x: (Theme.phoneWidth - width) / 2 + 60
            y: view.middle - height / 2 + 4
            width: 220
            height: 220
            source: "sprites/battle/Versus.svg"

            Label {
                id: number
                anchors { fill: parent; margins: 32 }
                alignment: Qt.AlignCenter
                size: Theme.fontLarge
                wraps: true
                lineSpacing: 0.85
            }
            Icon { id: mode; active: false; x: (versus.width - width) / 2; y: -34; size: 84 }
            Tag {
                id: matchPoint
                active: false
                x: (versus.width - width) / 2
                y: versus.height - 40
                width: 280
                colors: Theme.red
                key: "battle.match_point"
            }
        }

        // The header comes down from above the screen.
        SceneObject { id: header; x: (Theme.phoneWidth - width) / 2; y: -400; width: childrenRect.width }
    }

    // The intro appears after the two halves of the arena have met, or earlier if isHurried is true. The battle follows
    // after the intro.
    StateTransitionComponent {
        defaultIn: TimelineEntry { transition: enter }
    }
    Director {
        id: enter
        endMode: Director.Hold
        speed: view.isHurried ? 2 : 1
        asset: Timeline {
            PropertyTrack { target: shade; property: "opacity"; keys: [0.6, 0, 0.8, 0.7, 2.05, 0.7, 2.35, 0] }
            // Both sides cross the screen. At -120, a side is in the middle.
            PropertyTrack {
                target: enemy; property: "x"
                keys: [0.6, 880, 0.88, -150, 0.96, -120, 2.05, -100, 2.13, -70, 2.35, -1100]
            }
            PropertyTrack {
                target: player; property: "x"
                keys: [0.68, -1100, 0.96, -90, 1.04, -120, 2.05, -140, 2.13, -170, 2.35, 880]
            }
            PropertyTrack { target: header; property: "y"; keys: [0.8, -400, 1.05, 52, 1.15, 40, 2.05, 40, 2.3, -400] }
            PropertyTrack {
                target: versus; property: "scale"
                keys: [0.6, 0, 1, 0, 1.12, 1.35, 1.22, 0.94, 1.3, 1, 2.05, 1.04, 2.2, 0]
            }
            PropertyTrack { target: versus; property: "rotation"; keys: [1, -40, 1.22, 6, 1.32, 0] }
            SignalTrack { target: view; Signal { start: 0.7; method: "OnPrepareHeroesForIntroAnimationSignal" } }
            // The sound always has the same speed. Its drum strikes after 0.4 seconds, when `versus` appears.
            PlayAudioEventTrack {
                PlayAudioEventClip { start: view.isHurried ? 0.3 : 0.7; eventData: "audio/interface/Intro" }
            }
        }
    }
}

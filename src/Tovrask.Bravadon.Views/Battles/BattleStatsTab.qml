import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views

// The statistics of both teams: the player's on the left, the enemy's on the right.
BattleStatsTabUiView {
    id: tab

    property var barColors
    property alias firstCells: allies.firstCells // the same for both teams

    allyTeam: allies
    enemyTeam: enemies
    introTimeline: intro
    active: false
    anchors.fill: parent
    orientation: Qt.Vertical
    content: teams

    Item {
        id: teams
        width: tab.width
        height: Math.max(allies.height, enemies.height) + 20

        BattleStatsTeam { id: allies; x: 10; barColors: tab.barColors }
        BattleStatsTeam {
            id: enemies
            firstCells: allies.firstCells
            x: tab.width - width - allies.x
            isMirrored: true
            barColors: tab.barColors
        }
    }
    component TeamIntro: SequenceListTrack {
        useDynamicDelay: true
        SequenceListClip { duration: 1.2; holdsAfter: true }
    }
    Director {
        id: intro
        asset: Timeline {
            duration: 1.2
            TeamIntro { target: allies.intros }
            TeamIntro { target: enemies.intros }
            PlayAudioEventTrack {
                PlayAudioEventClip { start: 0.05; eventData: "audio/interface/Card" }
                PlayAudioEventClip { start: 0.2; eventData: "audio/interface/Card" }
                PlayAudioEventClip { start: 0.35; eventData: "audio/interface/Card" }
            }
        }
    }
}

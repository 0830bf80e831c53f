import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import Tovrask.Timeline

// The statistics of both teams: the player's on the left, the enemy's on the right.
BattleStatsTabUiView {
    id: tab

    property var barColors
    property int firstCells: 0 // number of cells that are created in advance, for each side

    allyTeam: allies
    enemyTeam: enemies
    introTimeline: intro
    active: false
    width: 720
    orientation: Qt.Vertical
    content: teams

    Item {
        id: teams
        width: tab.width
        height: Math.max(allies.height, enemies.height) + 20

        BattleStatsTeam { id: allies; property int firstCells: tab.firstCells; x: 10; barColors: tab.barColors }
        BattleStatsTeam {
            id: enemies; property int firstCells: tab.firstCells; x: tab.width - width - 10; isMirrored: true
            barColors: tab.barColors
        }
    }
    Director {
        id: intro
        asset: Timeline {
            duration: 1.2
            SequenceListTrack {
                target: allies.intros
                useDynamicDelay: true
                SequenceListClip { duration: 1.2; holdsAfter: true }
            }
            SequenceListTrack {
                target: enemies.intros
                useDynamicDelay: true
                SequenceListClip { duration: 1.2; holdsAfter: true }
            }
            PlayAudioEventTrack { PlayAudioEventClip { start: 0.05; eventData: "audio/interface/Card" } }
            PlayAudioEventTrack { PlayAudioEventClip { start: 0.2; eventData: "audio/interface/Card" } }
            PlayAudioEventTrack { PlayAudioEventClip { start: 0.35; eventData: "audio/interface/Card" } }
        }
    }
}

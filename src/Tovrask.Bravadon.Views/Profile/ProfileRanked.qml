import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

PlayerProfileRankedUiView {
    classicRanked: played
    bestSeason: best
    pastSeasonPrefab: ProfileSeason { y: Theme.gapLarge; glow: 0.3 }
    scrollRect: scroll
    pastSeasonEntriesHolder: seasons
    playRanks: invitation
    playRanksButton: play
    rankedLocked: locked
    playerOnlyText: howTo

    width: parent.width
    height: section.height

    Section {
        id: section

        Label {
            width: parent.width; key: "player_profile.ranked_seasons"; size: Theme.fontLarge; color: Theme.gold
            alignment: Qt.AlignHCenter
        }
        SceneObject {
            id: played
            active: false
            width: parent.width
            height: best.y + best.height + 2

            ProfileSeason { id: best; y: 26; width: 200; size: 130; glow: 0.7 }
            Label {
                width: best.width; key: "player_profile.best_season"; size: Theme.fontSmall; color: Theme.gold
                alignment: Qt.AlignHCenter
            }
            Well {
                anchors { fill: parent; leftMargin: best.width + Theme.gapSmall }

                ScrollArea {
                    id: scroll
                    anchors { fill: parent; margins: Theme.gapTiny }
                    isCentered: true
                    content: seasons

                    Item { id: seasons; height: scroll.height }
                }
            }
        }
        SceneObject {
            id: invitation
            active: false
            width: parent.width
            height: play.y + play.height

            Paragraph {
                id: hint
                key: play.isInteractable ? "player_profile.no_season_yet" : "player_profile.finish_tournament"
                color: Theme.soft; alignment: Qt.AlignHCenter
            }
            Button {
                id: play; x: (parent.width - width) / 2; y: hint.height + Theme.gapSmall; width: 380
                look: Button.Yellow; key: "player_profile.play_ranked"
            }
        }
        Well {
            id: locked
            active: false
            width: parent.width
            height: 124

            Icon { id: lock; x: Theme.gap; y: (locked.height - size) / 2; size: 80; source: "sprites/symbols/Lock.svg" }
            Column {
                x: lock.x + lock.size + 16
                anchors.verticalCenter: parent.verticalCenter
                width: parent.width - x - Theme.gap

                Label { width: parent.width; key: "player_profile.no_season" }
                Paragraph { id: howTo; key: "player_profile.unlock_ranked"; size: Theme.fontSmall; color: Theme.soft }
            }
        }
    }
}

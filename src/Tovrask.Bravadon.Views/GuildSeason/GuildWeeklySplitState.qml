import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Guilds"
import "../Tournaments"

GuildWeeklySplitStateUiView {
    id: view

    recyclingScroller: board.list
    countdownTimer: endsIn
    titleText: board.title
    progressIndicator: board.spinner
    guildBetaText: board.beta
    rewardsButton: rewards
    tooltipButton: info
    modifiersPanel: modifiers
    conditionsTitle: rules
    rewardsTitle: rewardsLabel
    runningWeekPanel: running
    conditionsPanel: conditions
    qualificationWeekInfoPanel: qualification
    guildCellPrefab: RowTemplate { cellSize: 116; GuildRow {} }
    anchors.fill: parent

    Board {
        id: board
        hasTabs: view.hasTabs

        SceneObject {
            id: running
            width: parent.width
            height: 76

            Countdown { id: endsIn; y: 10; width: 280; height: 56; size: Theme.fontSmall }
            InfoButton { id: info; x: 284; y: 2 }
            Button {
                id: rewards
                x: running.width - width
                width: 310
                height: running.height
                look: Button.Blue

                Icon { x: 10; y: 4; size: 58; source: "sprites/home/Trophy.svg" }
                Label {
                    id: rewardsLabel; x: 72; width: 224; height: 66; size: Theme.fontSmall
                    alignment: Qt.AlignCenter
                }
            }
        }
        Section {
            id: conditions

            Label { id: rules; width: parent.width; color: Theme.gold; alignment: Qt.AlignHCenter }
            TournamentModifiersPanel { id: modifiers; width: parent.width }
        }
        Tag {
            id: qualification; active: false; width: parent.width; colors: Theme.blue
            key: "guilds_weekly_battle.qualification"; label.size: Theme.fontSmall
        }
    }
}

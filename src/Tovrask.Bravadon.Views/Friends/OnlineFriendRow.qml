import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Social"

OnlineUserCellUiView {
    user: friend
    battleButton: battle
    disabledBattleButton: busy
    countdownTimer: wait

    UserRow {
        id: friend
        anchors.fill: parent

        RowButton {
            id: battle; width: 180; look: Button.Green; key: "friend.battle"; icon: "sprites/symbols/Battle.svg"
        }
        RowButton {
            id: busy
            width: battle.width
            look: Button.Grey
            pressedAudio: "audio/interface/Refused"

            Label { active: !wait.active; anchors.fill: wait; key: "friend.busy"; alignment: Qt.AlignCenter }
            Countdown {
                id: wait; x: Theme.gapSmall; width: busy.width - 2 * x; height: busy.height - Theme.panelEdge
                isFlat: true; hasClock: false; size: Theme.fontSmall
            }
        }
    }
}

import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// Shows the round below a title, such as "Round 3".
BattleNumberUiView {
    battleNumberText: tag.label
    width: tag.width
    height: tag.height

    Tag { id: tag }
}

import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// "Round 3", below a tournament's title.
BattleNumberUiView {
    battleNumberText: tag.label
    width: tag.width
    height: tag.height

    Tag { id: tag }
}

import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// "Round 3", below a title.
BattleNumberUiView {
    battleNumberText: tag.label
    width: tag.width
    height: tag.height

    Tag { id: tag }
}

import QtQuick
import Tovrask.Bravadon.Views
import "../Characters"
import "../Controls"

LeaderboardHeroUiView {
    hero: card
    hiddenIcon: unknown
    width: card.width
    height: card.height

    Well { anchors.fill: parent }
    Label {
        id: unknown; anchors.fill: parent; text: "?"; size: Theme.fontHuge; color: Theme.faint
        alignment: Qt.AlignCenter
    }
    HeroCard { id: card }
}

import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import "../Armies"
import "../Characters"
import "../Controls"

// One side of a list of statistics.
BattleStatsTeamUiView {
    id: team

    property bool isMirrored: false
    property var barColors
    property int firstCells: 0 // number of cells that are created before the screen is shown for the first time
    readonly property alias intros: intros

    // The view creates this cell for each champion. It copies isMirrored and barColors from `hero`.
    championCell: BattleStatsCell {
        championCard: champion
        deathMark: death

        // With this scale, a card fits into a cell.
        ChampionCardPicture { id: champion; scale: 0.68; transformOrigin: Item.TopLeft; levelScale: 1.3 }
        SceneObject {
            id: death
            anchors.fill: parent

            Rectangle { anchors.fill: parent; radius: 15; color: Qt.alpha(Theme.ink, 0.56) }
            ImageComponent { x: 40; y: 49; width: 38; height: 38; source: "sprites/symbols/BrokenHeart.svg" }
        }
    }
    teamRoot: cells
    heroCell: hero
    introTimelineSequenceList: intros
    width: hero.width
    height: cells.height

    TimelineSequenceListComponent { id: intros }
    Column {
        id: cells
        spacing: 6

        BattleStatsCell {
            id: hero
            active: false
            heroUiView: portrait
            isMirrored: team.isMirrored
            barColors: team.barColors

            HeroCard { id: portrait; scale: 0.68; transformOrigin: Item.TopLeft; levelScale: 1.3 }
        }
    }
}

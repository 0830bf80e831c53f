import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

LeaguesMapStateUiView {
    id: screen

    panel: leagues
    currentLeagueButton: back
    anchors.fill: parent

    Rectangle {
        anchors.fill: parent
        gradient: Gradient {
            GradientStop { position: 0; color: Qt.darker(leagues.skyColor, 1.25) }
            GradientStop { position: 1; color: Qt.lighter(leagues.skyColor, 1.25) }
        }
    }
    LeaguesMapPanelUiView {
        id: leagues
        anchors.fill: parent
        orientation: Qt.Vertical
        keepsMiddle: true
        content: world
        mapsHolder: islands
        cellSize: 1060 // the height of a LeagueMap
        teaserSize: 720
        focusLine: height / 2 + 10

        // If the player scrolls down to the end, the middle of the lowest league is at the focus line.
        Item {
            id: world
            width: screen.width
            height: leagues.teaserSize + (leagues.leagueCount - 0.5) * leagues.cellSize + screen.height -
                leagues.focusLine

            SceneObject {
                id: islands
                x: (parent.width - width) / 2
                width: Theme.phoneWidth
                height: parent.height

                ImageComponent { x: 130; y: 330; width: 460; height: 204; source: "sprites/scenery/Cloud.svg" }
                ImageComponent { x: -30; y: 420; width: 340; height: 150; source: "sprites/scenery/Cloud.svg" }
                ImageComponent {
                    x: 420; y: 410; width: 340; height: 150; isMirrored: true; source: "sprites/scenery/Cloud.svg"
                }
                Icon {
                    active: leagues.isTeaserLocked; x: (parent.width - size) / 2; y: 390; size: 96
                    source: "sprites/symbols/Lock.svg"
                }
                // The teaser's text rises from behind the clouds when the player scrolls up to it.
                Label {
                    readonly property real hidden: Math.max(0, Math.min(-world.y / leagues.teaserSize * 4, 1))

                    x: 40
                    y: 240 + 200 * hidden
                    z: -1
                    opacity: 1 - hidden
                    width: parent.width - 2 * x
                    size: Theme.fontTitle
                    alignment: Qt.AlignHCenter
                    key: "leagues.teaser"
                }
            }
        }
    }
    SafeArea {
        Button {
            id: back
            active: false
            x: parent.width - width - Theme.margin
            y: parent.height - height - Theme.bottomBarRoom - 30
            width: 96
            look: Button.Green
            icon: "sprites/leagues/Pin.svg"

            Director {
                playsWhenEnabled: true
                asset: Timeline { PropertyTrack { target: back; property: "scale"; keys: [0, 0, 0.15, 1.15, 0.25, 1] } }
            }
        }
    }
}

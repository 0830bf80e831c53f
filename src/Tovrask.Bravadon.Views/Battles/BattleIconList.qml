import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

BattleIconListUiView {
    iconHolder: row
    counter: rest
    width: 6 * 48 // room for five icons and the counter
    height: 44

    iconPrefab: BattleIcon {
        id: icon
        activationTimeline: activated
        deactivationTimeline: deactivated
        width: 44
        height: 44
        keepsShape: true

        Director {
            id: activated
            asset: Timeline {
                PropertyTrack { target: icon; property: "scale"; keys: [0, 1, 0.1, 1.35, 0.4, 1]; resets: true }
            }
        }
        Director { // An artifact that has been used stays faint.
            id: deactivated
            asset: Timeline { PropertyTrack { target: icon; property: "opacity"; keys: [0, 1, 0.3, 0.4] } }
        }
    }

    Row { id: row; spacing: 4 }
    Label {
        id: rest
        active: false
        x: row.width + Theme.gapTiny; width: 48; height: parent.height
        alignment: Qt.AlignVCenter
    }
}

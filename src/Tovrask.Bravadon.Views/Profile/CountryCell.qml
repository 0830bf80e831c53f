import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

CountryScrollerCell {
    id: cell

    button: button
    textCountry: name
    textFlag: flag
    imageCountrySelected: mark

    Pressable {
        id: button
        anchors.fill: parent

        Plate { anchors.fill: parent; colors: mark.active ? Theme.green : Theme.plate }
        Label {
            id: name; x: flag.x + flag.width; width: mark.x - x - Theme.gapSmall; height: flag.height
            alignment: Qt.AlignVCenter
        }
        Label {
            id: flag; x: Theme.gap; width: text ? 84 : Theme.gapTiny; height: cell.height - Theme.plateEdge
            size: Theme.fontTitle; alignment: Qt.AlignVCenter
        }
        Icon {
            id: mark
            x: cell.width - width - Theme.gap
            y: (flag.height - height) / 2
            size: 48
            source: "sprites/symbols/Chosen.svg"

            Director {
                playsWhenEnabled: true
                asset: Timeline {
                    PropertyTrack { target: mark; property: "scale"; keys: [0, 0.4, 0.12, 1.25, 0.24, 1] }
                }
            }
        }
    }
}

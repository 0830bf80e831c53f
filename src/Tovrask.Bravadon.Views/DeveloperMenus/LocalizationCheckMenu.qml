import QtQuick
import Tovrask.Bravadon.Views
import Tovrask.DeveloperTools
import "../Controls"

DebugStringPairTable {
    rows: list
    closeButton: page.closeButton
    copyButton: copy
    localizationPair: RowTemplate {
        cellSize: 84

        DebugStringPairCell {
            leftSideText: name
            rightSideText: value
            width: parent?.width ?? 0
            height: 84

            Plate { anchors.fill: parent }
            Label {
                id: name
                x: Theme.gap
                width: parent.width * 0.4
                height: parent.height
                size: Theme.fontSmall
                color: Theme.gold
                alignment: Qt.AlignVCenter
            }
            Label {
                id: value
                x: parent.width * 0.45
                width: parent.width * 0.52
                height: parent.height
                size: Theme.fontSmall
                alignment: Qt.AlignVCenter
            }
        }
    }
    anchors.fill: parent

    Page {
        id: page
        title.text: "Texts"
        footer: Button { id: copy; look: Button.Green; text: "COPY" }

        Well {
            anchors.fill: parent

            RowList {
                id: list
                anchors { fill: parent; margins: Theme.gapSmall }
                orientation: Qt.Vertical
                spacing: Theme.gapTiny
            }
        }
    }
}

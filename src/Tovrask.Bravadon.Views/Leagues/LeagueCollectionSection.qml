import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

LeagueCollectionSectionUiView {
    id: section

    property alias key: heading.key

    holder: grid
    countText: count
    width: parent.width
    height: panel.height

    Section {
        id: panel

        Item {
            width: parent.width
            height: heading.height

            Label { id: heading; width: 440; size: Theme.fontLarge; color: Theme.gold }
            Label {
                id: count; anchors.right: parent.right; y: Theme.gapTiny; width: 140; color: Theme.soft
                alignment: Qt.AlignRight
            }
        }
        Grid {
            id: grid; anchors.horizontalCenter: parent.horizontalCenter; columns: section.entriesPerRow
            spacing: Theme.gap
        }
    }
}

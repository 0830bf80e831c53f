import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

LoadingStateUiView {
    hasOverlayBackground: true
    loadingText: text

    anchors.fill: parent

    Column {
        anchors.centerIn: parent
        spacing: Theme.gapLarge

        Spinner { anchors.horizontalCenter: parent.horizontalCenter; width: 140; height: 140 }
        Label { id: text; width: Theme.pageWidth; height: 56; size: Theme.fontLarge; alignment: Qt.AlignCenter }
    }
}

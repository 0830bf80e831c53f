import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// The background of the reward screen, shown while the result is sent to the server.
LoadingStateUiView {
    loadingText: text
    anchors.fill: parent

    Backdrop {}

    // Appears only if the wait is long, for example because a friend still watches the last battle.
    Column {
        id: waiting

        anchors.centerIn: parent
        spacing: Theme.gapLarge
        opacity: 0

        Spinner { anchors.horizontalCenter: parent.horizontalCenter; width: 140; height: 140 }
        Label { id: text; width: Theme.pageWidth; height: 56; size: Theme.fontLarge; alignment: Qt.AlignCenter }
    }
    Director {
        playsWhenEnabled: true
        asset: Timeline { PropertyTrack { target: waiting; property: "opacity"; keys: [0, 0, 0.7, 0, 1, 1] } }
    }
}

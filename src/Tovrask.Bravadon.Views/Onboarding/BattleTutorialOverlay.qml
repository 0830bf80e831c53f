import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

BattleTutorialOverlayUiView {
    id: view

    continueButton: anywhere
    descriptionText: text
    readingTime: reading
    transitionOutDirector: leave
    anchors.fill: parent

    Rectangle { anchors.fill: parent; color: Theme.scrim }
    Label {
        id: text; anchors.centerIn: parent; width: Theme.phonePageWidth; height: 240; wraps: true
        size: Theme.fontTitle; alignment: Qt.AlignCenter
    }
    TapToContinue { id: hint; active: false; x: (view.width - width) / 2; y: text.y + text.height + Theme.gapLarge }
    ButtonComponent { id: anywhere; anchors.fill: parent; clickedAudio: "audio/interface/Button" }
    // A tap only continues after the end of this timeline, so that the player has time to read.
    Director {
        id: reading
        clock: Director.Unscaled
        asset: Timeline {
            PropertyTrack { target: view; property: "opacity"; keys: [0, 0, 0.2, 1] }
            ActiveTrack { target: hint; afterwards: ActiveTrack.Active; Clip { start: 1.9; duration: 0.1 } }
        }
    }
    Director {
        id: leave
        clock: Director.Unscaled
        endMode: Director.Rest
        asset: Timeline { PropertyTrack { target: view; property: "opacity"; keys: [0, 1, 0.2, 0] } }
    }
}

import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// The reward screen's ground, while the result is on its way to the server.
BaseStateUiView {
    anchors.fill: parent

    Backdrop {}

    // Only when it takes a while: a friend may still watch the last battle.
    Spinner { id: spinner; anchors.centerIn: parent; width: 140; height: 140; opacity: 0 }
    Director {
        playsWhenEnabled: true
        asset: Timeline { PropertyTrack { target: spinner; property: "opacity"; keys: [0, 0, 0.7, 0, 1, 1] } }
    }
}

import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

PlayerAvatarClickableUiView {
    id: view

    property real size: 112
    readonly property alias rankIcon: picture.rankIcon

    avatarView: picture
    avatarButton: button
    wobbleDirector: wobble

    width: size
    height: size

    Pressable { id: button; anchors.fill: parent; PlayerAvatar { id: picture; size: view.size } }
    Director {
        id: wobble
        asset: Timeline {
            PropertyTrack { target: picture; property: "scale"; keys: [0, 1, 0.1, 1.2, 0.24, 0.95, 0.36, 1] }
            PropertyTrack { target: picture; property: "rotation"; keys: [0, 0, 0.1, -8, 0.24, 5, 0.36, 0] }
        }
    }
}

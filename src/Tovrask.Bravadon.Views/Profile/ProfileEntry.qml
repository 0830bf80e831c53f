import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Avatars"
import "../Controls"

PlayerProfileEntryPointUiView {
    id: entry

    avatarClickableUiView: avatar
    rankBadgeTransform: avatar.rankIcon
    showBadgeTimeline: show

    // the avatar's shadow
    ImageComponent {
        anchors { fill: parent; topMargin: 8; bottomMargin: -8 }
        opacity: 0.45; tint: Theme.night; source: "sprites/frames/Ground.svg"; colors: Theme.well
    }
    ClickableAvatar { id: avatar; size: entry.width }
    Director {
        id: show
        asset: Timeline {
            PropertyTrack { target: avatar.rankIcon; property: "rotation"; keys: [0, -30, 0.15, 14, 0.3, -6, 0.4, 0] }
            PropertyTrack { target: avatar; property: "scale"; keys: [0, 1, 0.1, 1.25, 0.28, 0.96, 0.4, 1] }
        }
    }
}

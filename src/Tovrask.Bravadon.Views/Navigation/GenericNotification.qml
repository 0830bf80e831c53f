import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import "../Controls"

// A notification's position is the point that its arrow points at. The bubble lies above this point, or to the right of
// it.
GenericNotificationUiView {
    id: view

    property real arrowAt: 0.5 // position of the arrow, as a fraction of the bubble's width
    property bool isBeside: false
    property alias hasArrow: arrow.visible
    readonly property real distance: 22 // between the point and the bubble; the arrow fills this gap
    readonly property real cornerWidth: 56 // The arrow is never at a rounded corner of the bubble.

    notificationInPlayableDirector: show
    notificationButton: bubble
    notificationText: words
    supplementaryNotificationText: more

    Item {
        id: hover

        Pressable {
            id: bubble
            active: false
            x: view.isBeside ? view.distance :
                -Math.max(view.cornerWidth, Math.min(width - view.cornerWidth, view.arrowAt * width))
            y: view.isBeside ? -38 : -height - view.distance // 38 is half the height of a bubble with one line.
            width: Math.min(view.isBeside ? 430 : 480, Math.max(words.implicitWidth, more.implicitWidth) + 56)
            height: more.active ? 108 : 76

            Plate { anchors.fill: parent; colors: Theme.blue }
            ImageComponent {
                id: arrow
                x: (view.isBeside ? -6 : -bubble.x) - width / 2
                y: (view.isBeside ? -bubble.y : bubble.height + 6) - height / 2
                width: 32
                height: 44
                rotation: view.isBeside ? 0 : -90
                source: "sprites/shared/TooltipArrow.svg"
                colors: ({main: Theme.blue.dark})
            }
            Label { id: words; x: Theme.margin; width: bubble.width - 2 * x; height: 70; alignment: Qt.AlignCenter }
            Label {
                id: more; x: Theme.margin; y: 54; width: words.width; height: 36; size: Theme.fontSmall
                color: Theme.glow; alignment: Qt.AlignCenter
            }
        }
    }
    Director {
        id: show
        asset: Timeline {
            PropertyTrack { target: hover; property: "scale"; keys: [0, 0, 0.18, 1.1, 0.3, 1, 3.8, 1, 4, 0] }
            PropertyTrack {
                target: hover; property: "y"; keys: [0.3, 0, 0.9, -8, 1.5, 0, 2.1, -8, 2.7, 0, 3.3, -8, 3.9, 0]
            }
            PlayAudioEventTrack { PlayAudioEventClip { eventData: "audio/interface/PickUp" } }
        }
    }
}

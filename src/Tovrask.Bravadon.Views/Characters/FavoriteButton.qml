import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

FavoriteButtonComponent {
    id: view

    button: tap
    statusText: status.label
    statusChangeTimeline: changed
    width: 84
    height: 84

    Pressable {
        id: tap
        anchors.fill: parent

        Icon {
            id: heart; anchors.centerIn: parent; size: 72
            source: view.isFavorite ? "sprites/symbols/Heart.svg" : "sprites/symbols/HeartEmpty.svg"
        }
    }
    Tag {
        id: status; x: -width; anchors.verticalCenter: parent.verticalCenter; width: 400; opacity: 0
        label.size: Theme.fontSmall
    }
    Director {
        id: changed
        asset: Timeline {
            PropertyTrack { target: status; property: "opacity"; keys: [0, 0, 0.1, 1, 1.2, 1, 1.5, 0]; resets: true }
            PropertyTrack {
                target: heart; property: "scale"; keys: [0, 1, 0.1, 1.4, 0.25, 0.92, 0.35, 1]; resets: true
            }
        }
    }
}

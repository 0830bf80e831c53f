import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// An entry of a league's collection. Its child items are its picture.
LeagueCollectionEntryInstanceUiView {
    id: entry

    default property alias picture: holder.data

    entryButton: button
    unlockLeagueTimeline: appear

    Pressable {
        id: button
        width: entry.width
        height: entry.height

        Item { id: holder; anchors.fill: parent }
        Icon {
            active: entry.isObtained; x: entry.width - size; y: entry.height - size - 2; size: 44
            source: "sprites/rewards/Check.svg"
        }
    }
    Director {
        id: appear
        asset: Timeline {
            PropertyTrack { target: button; property: "scale"; keys: [0, 0, 0.18, 1.2, 0.32, 1]; resets: true }
        }
    }
}

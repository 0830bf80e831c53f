import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import Tovrask.Timeline
import "../Controls"

// A currency's picture on a plate with its amount.
CurrencyHolderUiView {
    id: holder

    required property string icon

    amountText: amount
    currencyCollectTimeline: collect
    width: 170
    height: 52

    ImageComponent {
        x: 22
        y: 6
        width: parent.width - 22
        height: 40
        border: 20
        source: "sprites/battle/TeamBar.svg"
    }
    ImageComponent { id: picture; width: 52; height: 52; source: holder.icon }
    Label {
        id: amount
        x: 56
        width: parent.width - 68
        height: parent.height
        alignment: Qt.AlignRight | Qt.AlignVCenter
    }
    Director {
        id: collect
        asset: Timeline {
            TweenValueTrack { name: "CurrencyCollectTrack"; TweenValueTrackClip { duration: 0.6 } }
            PropertyTrack { target: picture; property: "scale"; keys: [0, 1, 0.1, 1.25, 0.5, 1.15, 0.6, 1] }
        }
    }
}

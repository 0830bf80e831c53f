import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

RewardGridStateUiView {
    rewardGridUiView: grid

    anchors.fill: parent

    PrizeBackdrop {}
    PhoneColumn {
        id: safe

        Rays { x: Theme.phoneWidth / 2; y: safe.height / 2 + 20; size: 1300; opacity: 0.55 }
        Ribbon {
            id: title; x: (Theme.phoneWidth - width) / 2; y: Theme.gapLarge + safe.spare * 0.2
            key: "reward_grid.title"
        }
        RewardGrid { id: grid; anchors.fill: parent; headroom: title.y + title.height + Theme.gap }
    }

    Director {
        playsWhenEnabled: true
        asset: Timeline { PropertyTrack { target: title; property: "scale"; keys: [0, 0.4, 0.18, 1.1, 0.32, 1] } }
    }
}

import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Armies"
import "../Controls"

BattleRewardTutorialUiView {
    id: view

    artifactRewardsPanel: artifacts
    championRewardsPanel: champions
    cardPositions: row
    championCardTemplate: ChampionCardPicture {}
    artifactCardTemplate: Icon { size: 124 }
    transitionOutDirector: leave
    anchors.fill: parent

    Backdrop {}
    PhoneColumn {
        id: safe

        Rays { x: Theme.phoneWidth / 2; y: row.y + 60; size: 1100; opacity: 0.55 }
        Ribbon {
            id: artifacts; active: false; x: (Theme.phoneWidth - width) / 2; y: row.y - 250
            key: "tutorial.artifacts"
        }
        Ribbon { id: champions; active: false; x: artifacts.x; y: artifacts.y; key: "tutorial.champions" }
        Row { id: row; x: (Theme.phoneWidth - width) / 2; y: 460 + safe.spare / 2; spacing: Theme.gap }
    }
    Director {
        playsWhenEnabled: true
        asset: Timeline {
            PropertyTrack { target: view; property: "opacity"; keys: [0, 0, 0.15, 1] }
            PropertyTrack { target: row; property: "scale"; keys: [0.1, 0, 0.35, 1.65, 0.5, 1.5] }
        }
    }
    Director {
        id: leave
        endMode: Director.Rest
        asset: Timeline { PropertyTrack { target: view; property: "opacity"; keys: [0, 1, 0.25, 0] } }
    }
}

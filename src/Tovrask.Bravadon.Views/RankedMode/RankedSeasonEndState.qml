import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import "../Controls"
import "../Rewards"

RankedSeasonEndStateUiView {
    hasOverlayBackground: true
    lastRank: last
    nextRank: next
    tapToContinueButton: tap
    seasonEndedText: ribbon.label
    anchors.fill: parent

    component Caption: Label { x: -width / 2; width: 640; alignment: Qt.AlignHCenter }

    // The texts have no panel, so the screen below must be darker than behind a popup.
    Rectangle { anchors.fill: parent; opacity: 0.7; color: Theme.scrim }
    Item {
        x: parent.width / 2
        y: parent.height / 2

        RankPanel { id: last; x: -width / 2; y: -310; size: 300; glow: 0.8 }
        Ribbon { id: ribbon; x: -width / 2; y: -530; width: 620 }
        Caption { y: -356; key: "season_end.last_rank"; color: Theme.gold }
        Item {
            id: outlook

            Icon { x: -width / 2; y: 66; size: 64; rotation: -90; source: "sprites/symbols/Arrow.svg" }
            Caption { y: 142; key: "season_end.next_rank"; color: Theme.soft }
            RankPanel { id: next; x: -width / 2; y: 184; size: 190 }
        }
    }
    TapAnywhere { id: tap; key: "reward_grid.continue" }
    Director {
        playsWhenEnabled: true
        asset: Timeline {
            PropertyTrack { target: ribbon; property: "scale"; keys: [0, 0, 0.2, 1.1, 0.32, 1] }
            PropertyTrack { target: last; property: "scale"; keys: [0.15, 0, 0.4, 1.2, 0.58, 1] }
            PropertyTrack { target: outlook; property: "opacity"; keys: [0.7, 0, 1, 1] }
            PropertyTrack { target: outlook; property: "y"; keys: [0.7, -50, 1.05, 0] }
            PlayAudioEventTrack { PlayAudioEventClip { duration: 0.1; eventData: "audio/ranks/RankUp" } }
        }
    }
}

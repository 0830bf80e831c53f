import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import "../Controls"
import "../Rewards"

SeasonRewardsStateUiView {
    rank: panel
    rewards: chests
    tapToContinueButton: tap
    topPositionHolder: place
    topPositionText: place.label
    anchors.fill: parent

    Backdrop {}
    Item {
        x: parent.width / 2
        y: parent.height / 2

        Rays { y: 210; size: 800 }
        Ribbon { id: ribbon; x: -width / 2; y: -530; key: "season_rewards.title" }
        RankPanel { id: panel; x: -width / 2; y: -370; size: 260 }
        Tag { id: place; x: -width / 2; y: -36; width: 240; colors: Theme.yellow }
        RewardList { id: chests; x: -width / 2; y: 110; size: 176 }
    }
    TapAnywhere { id: tap; key: "reward_grid.continue" }
    Director {
        playsWhenEnabled: true
        asset: Timeline {
            PropertyTrack { target: ribbon; property: "scale"; keys: [0, 0, 0.2, 1.1, 0.32, 1] }
            PropertyTrack { target: chests; property: "scale"; keys: [0.25, 0, 0.5, 1.25, 0.68, 1] }
            PlayAudioEventTrack {
                PlayAudioEventClip { start: 0.25; duration: 0.1; eventData: "audio/interface/Reward" }
            }
        }
    }
}

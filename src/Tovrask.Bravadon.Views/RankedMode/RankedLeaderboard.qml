import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import "../Controls"
import "../Rewards"

// This view is as high as the fully opened leaderboard, and reaches to the lower edge of the screen.
RankedLeaderboardUiView {
    id: board

    property real below: 0 // the height of the screen below the safe area
    property real revealed: 0 // 0: closed; 1: fully opened
    property real entered: 0 // 0: below the screen; 1: at its place
    readonly property real peek: 196 + below // the visible height while the leaderboard is closed
    readonly property real sunk: (peek + 40) * (1 - entered) // how far the panels are below their place

    scroller: list
    tabs: choice
    revealButton: handle
    userCell: pinned
    movingCell: moving
    loadingIndicator: spinner
    emptyListIndicator: nobody
    showDirector: show
    hideDirector: hide
    enterDirector: enter
    introTimeline: intro
    moveTimeline: move
    cellSize: 100
    positionCellPrefab: Component { RankedLeaderboardCell {} }
    spacerPrefab: Component { SceneObject {} }
    rewardCellPrefab: Component {
        RankedLeaderboardRewardCellUiView {
            rewardText: caption
            rewards: chests
            width: Theme.pageWidth

            Well { y: 10; width: parent.width; height: 80 }
            Label {
                id: caption; x: Theme.margin; y: 10; width: 340; height: 78; color: Theme.gold
                alignment: Qt.AlignVCenter
            }
            RewardList { id: chests; x: parent.width - width - Theme.margin; y: 14; size: 68 }
        }
    }

    Panel {
        visible: board.entered > 0
        y: (board.height - board.peek) * (1 - board.revealed) + board.sunk
        width: board.width
        height: board.height + 80 // The lower edge is always below the screen.

        PointerArea { anchors.fill: parent }
        Label {
            x: 110; y: 16; width: parent.width - 2 * x; size: Theme.fontLarge; alignment: Qt.AlignHCenter
            key: "ranks.leaderboard"
        }
        Pressable {
            id: handle
            width: parent.width
            height: 80

            Icon {
                x: parent.width - width - 40; y: 16; size: 52; rotation: 90 + 180 * board.revealed
                source: "sprites/symbols/Arrow.svg"
            }
        }
        Item {
            visible: board.revealed > 0
            x: Theme.margin
            width: Theme.pageWidth

            Choice { id: choice; y: 76; keys: ["leaderbaord.glimmer_fall.local_filter", "ranks.global"] }
            ScrollList {
                id: list; y: choice.y + choice.height + Theme.gapSmall; width: parent.width
                height: board.height - y - board.below; orientation: Qt.Vertical
            }
            RankedLeaderboardCell { id: moving; active: false; hasPlace: false; enabled: false }
            Spinner { id: spinner; x: (list.width - width) / 2; y: 360 }
            Paragraph {
                id: nobody; active: false; y: spinner.y; alignment: Qt.AlignHCenter; key: "ranks.empty"
            }
        }
    }
    Panel {
        id: footer
        active: board.isUserPanelVisible
        y: board.height - board.below - pinned.y - pinned.height - 4 + board.sunk
        width: board.width
        height: 190 + board.below
        colors: Theme.well

        RankedLeaderboardCell { id: pinned; x: Theme.margin; y: 18 }
        Director {
            playsWhenEnabled: true
            asset: Timeline { PropertyTrack { target: footer; property: "opacity"; keys: [0, 0, 0.15, 1] } }
        }
    }

    Director {
        id: show
        asset: Timeline { PropertyTrack { target: board; property: "revealed"; keys: [0, 0, 0.24, 1.02, 0.32, 1] } }
    }
    Director {
        id: hide
        asset: Timeline { PropertyTrack { target: board; property: "revealed"; keys: [0, 1, 0.24, 0] } }
    }
    Director {
        id: enter
        asset: Timeline { PropertyTrack { target: board; property: "entered"; keys: [0, 0, 0.25, 1] } }
    }
    Director {
        id: intro
        asset: Timeline { PropertyTrack { target: list; property: "opacity"; keys: [0, 0, 0.2, 1]; resets: true } }
    }
    Director {
        id: move
        asset: Timeline {
            PropertyTrack {
                target: moving; property: "scale"; keys: [0.2, 1, 0.4, 1.06, 1.4, 1.06, 1.55, 0.98, 1.65, 1]
            }
            PropertyTrack { target: board; property: "moved"; keys: [0.4, 0, 1.4, 1] }
            PlayAudioEventTrack {
                PlayAudioEventClip { start: 0.2; duration: 0.1; eventData: "audio/interface/PickUp" }
                PlayAudioEventClip { start: 1.45; duration: 0.1; eventData: "audio/leagues/Milestone" }
            }
        }
    }
}

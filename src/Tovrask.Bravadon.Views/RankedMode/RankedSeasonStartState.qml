import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import Tovrask.Timeline
import "../Controls"
import "../Rewards"

RankedSeasonStartStateUiView {
    hasOverlayBackground: true
    startingRank: rank
    tapToContinueButton: tap
    content: season
    seasonText: ribbon.label
    anchors.fill: parent

    // The texts have no panel, so the screen below must be darker than behind a popup.
    Rectangle { anchors.fill: parent; opacity: 0.7 * (1 - rank.flown); color: Theme.scrim }
    Spinner { active: !season.active; anchors.centerIn: parent }
    SceneObject {
        id: season
        active: false
        anchors.fill: parent

        FlyingRankPanel { id: rank; anchors.centerIn: parent }
        Item {
            id: texts
            x: rank.x + rank.width / 2
            y: rank.y

            Ribbon { id: ribbon; x: -width / 2; y: -290 }
            Label {
                x: -width / 2; y: -110; width: 640; key: "season_start.your_rank"; size: Theme.fontLarge
                color: Theme.gold; alignment: Qt.AlignHCenter
            }
            Paragraph {
                x: -width / 2; y: 440; width: 560; color: Theme.soft; alignment: Qt.AlignHCenter
                key: "tournament.ranked.description"
            }
        }
        TapAnywhere { id: tap; key: "reward_grid.continue" }
        Director {
            playsWhenEnabled: true
            asset: Timeline {
                PropertyTrack { target: ribbon; property: "scale"; keys: [0, 0, 0.2, 1.1, 0.32, 1] }
                PropertyTrack { target: rank; property: "scale"; keys: [0.15, 0, 0.4, 1.2, 0.58, 1] }
                PlayAudioEventTrack { PlayAudioEventClip { duration: 0.1; eventData: "audio/ranks/RankUp" } }
            }
        }
    }
    StateTransitionComponent { defaultOut: TimelineEntry { transition: flight } }
    Director {
        id: flight
        asset: Timeline {
            PropertyTrack { target: texts; property: "opacity"; keys: [0, 1, 0.15, 0] }
            PropertyTrack { target: tap; property: "opacity"; keys: [0, 1, 0.15, 0] }
            PropertyTrack { target: rank; property: "flown"; keys: [0, 0, 0.5, 1] }
        }
    }
}

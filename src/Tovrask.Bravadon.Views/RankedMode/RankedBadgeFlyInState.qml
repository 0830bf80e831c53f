import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import Tovrask.Timeline

RankedBadgeFlyInStateUiView {
    rank: panel
    anchors.fill: parent

    FlyingRankPanel { id: panel; anchors.centerIn: parent }
    StateTransitionComponent { defaultIn: TimelineEntry { transition: flight } }
    Director {
        id: flight
        asset: Timeline {
            PropertyTrack { target: panel; property: "opacity"; keys: [0, 0, 0.15, 1] }
            PropertyTrack { target: panel; property: "flown"; keys: [0.6, 0, 1.1, 1] }
            PlayAudioEventTrack { PlayAudioEventClip { duration: 0.1; eventData: "audio/ranks/TierUp" } }
        }
    }
}

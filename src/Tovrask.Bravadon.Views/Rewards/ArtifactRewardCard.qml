import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import "../Artifacts"
import "../Controls"

ArtifactRewardUiView {
    id: card
    artifactTitle: title
    artifactDescription: description
    currentArtifactStatusView: status
    synergyIcon: synergy
    textNewCard: fresh
    introTimeline: enter
    outroTimeline: leave
    width: 224
    height: 348

    Panel { anchors.fill: parent; colors: Theme.deepened(Theme.toneOf(card.rarityColor)) }
    Artifact { id: status; x: 70; y: -10; scale: 1.45; transformOrigin: Item.TopLeft }
    ImageComponent { id: synergy; x: 168; y: 16; width: 42; height: 42; keepsShape: true }
    NewRibbon { id: fresh; middle: width / 2 + 2; y: -26 }
    Label {
        id: title
        x: 14
        y: 76
        width: parent.width - 28
        height: 44
        alignment: Qt.AlignCenter
        size: Theme.fontSmall
        color: Theme.gold
    }
    Paragraph {
        id: description
        x: 10
        y: 118
        width: parent.width - 20
        height: parent.height - y - 14
        alignment: Qt.AlignCenter
        size: Theme.fontSmall
    }

    Director {
        id: enter
        asset: Timeline {
            PropertyTrack { target: card; property: "y"; keys: [0, 480, 0.24, -18, 0.34, 0] }
            PropertyTrack { target: card; property: "rotation"; keys: [0, -9, 0.24, 3, 0.34, 0] }
            PropertyTrack { target: status; property: "rotation"; keys: [0.34, 0, 0.42, -10, 0.55, 8, 0.7, 0] }
            PlayAudioEventTrack { PlayAudioEventClip { start: 0.1; eventData: "audio/interface/Card" } }
        }
    }
    Director {
        id: leave
        asset: Timeline { PropertyTrack { target: card; property: "y"; keys: [0, 0, 0.1, -20, 0.3, 480] } }
    }
}

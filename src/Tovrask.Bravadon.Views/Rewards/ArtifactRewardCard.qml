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
    Artifact {
        id: status; x: (card.width - width * scale) / 2; y: -10; scale: 1.45; transformOrigin: Item.TopLeft
    }
    Icon { id: synergy; x: card.width - size - 14; y: 16; size: 42 }
    NewRibbon { id: fresh; x: 2; y: -26 }
    Label {
        id: title
        x: 14
        y: 76
        width: card.width - 2 * x
        height: 44
        alignment: Qt.AlignCenter
        size: Theme.fontSmall
        color: Theme.gold
    }
    Paragraph {
        id: description
        x: 10
        y: title.y + title.height - 4
        width: card.width - 2 * x
        height: card.height - y - 14
        alignment: Qt.AlignCenter
        size: Theme.fontSmall - 3 // Long texts shrink, and short texts beside them should not look much larger.
        lineSpacing: 0.85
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

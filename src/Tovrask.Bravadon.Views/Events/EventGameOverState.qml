import QtQuick
import Host.Qt
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import "../Controls"

EventGameOverStateUiView {
    continueButton: advance
    eventSpecificHolder: creative

    anchors.fill: parent

    Page {
        id: page
        titleKey: "events.game_over.title"
        colors: Theme.deepened(Theme.panel)
        closeButton.active: false
        footer: Button { id: advance; width: 340; look: Button.Green; key: "battle_over.continue" }

        SceneObject { id: creative; x: parent.width / 2; y: parent.height * 0.42 }
        Section {
            y: parent.height - height - Theme.gapLarge - page.safeArea.spare * 0.2

            Paragraph { key: "events.game_over.text"; alignment: Qt.AlignHCenter }
        }
    }

    Director {
        playsWhenEnabled: true
        asset: Timeline {
            PropertyTrack { target: creative; property: "opacity"; keys: [0, 0, 0.6, 1] }
            PlayAudioEventTrack { PlayAudioEventClip { start: 0.1; eventData: "audio/interface/Defeat" } }
        }
    }
}

import QtQuick
import Host.Qt
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import "../Controls"
import "../Effects"

EventTokenRewardStateUiView {
    closeButton: collect
    amountText: amount
    rewardImage: tokens
    eventSpecificHolder: creative

    anchors.fill: parent

    Page {
        id: page
        titleKey: "events.victory.title"
        closeButton.active: false
        footer: Button { id: collect; width: 340; look: Button.Yellow; key: "events.victory.collect" }

        Rays { x: creative.x; y: creative.y - 80; size: 1100 }
        SceneObject { id: creative; x: parent.width / 2; y: parent.height * 0.36 }
        Confetti { x: -30; y: creative.y + 100; direction: -62 }
        Confetti { x: parent.width + 30; y: creative.y + 100; direction: -118 }

        Section {
            y: parent.height - height - Theme.gap - page.safeArea.spare * 0.2

            Paragraph { key: "events.victory.text"; alignment: Qt.AlignHCenter }
            Row {
                id: prize
                x: (parent.width - width) / 2
                spacing: Theme.gap

                Icon { id: tokens; size: 150 }
                Label { id: amount; height: tokens.size; size: 96; color: Theme.gold; alignment: Qt.AlignVCenter }
            }
        }
    }

    Director {
        playsWhenEnabled: true
        asset: Timeline {
            PropertyTrack { target: creative; property: "scale"; keys: [0, 0.3, 0.3, 1.08, 0.45, 1] }
            PropertyTrack { target: prize; property: "scale"; keys: [0.7, 0, 0.95, 1.25, 1.15, 1] }
            PlayAudioEventTrack { PlayAudioEventClip { start: 0.1; eventData: "audio/interface/Victory" } }
            PlayAudioEventTrack { PlayAudioEventClip { start: 0.9; eventData: "audio/interface/Coins" } }
        }
    }
}

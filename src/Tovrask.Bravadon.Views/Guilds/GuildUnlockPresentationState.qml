import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import "../Controls"

GuildUnlockPresentationStateUiView {
    closeButton: enter
    anchors.fill: parent

    Valley { horizon: safe.y + gate.y }
    PhoneColumn {
        id: safe

        Gate { id: gate; x: Theme.phoneWidth / 2; y: 560 + safe.spare * 0.45 }
        Ribbon {
            id: title; x: (Theme.phoneWidth - width) / 2; y: 60 + safe.spare * 0.2; width: 640
            key: "guild.unlocked"
        }
        Column {
            id: words
            x: Theme.margin
            y: gate.y + 190
            width: Theme.phonePageWidth
            spacing: Theme.gapLarge

            Section {
                Paragraph { key: "dialog.guilds_intro"; color: Theme.glow; alignment: Qt.AlignHCenter }
                Benefits {}
            }
            Button {
                id: enter; anchors.horizontalCenter: parent.horizontalCenter; width: 400; height: 116
                look: Button.Yellow; key: "guild.enter"
            }
        }
    }
    Director {
        playsWhenEnabled: true
        asset: Timeline {
            PlayAudioEventTrack { PlayAudioEventClip { eventData: "audio/leagues/Unlock" } }
            PropertyTrack { target: gate; property: "scale"; keys: [0, 0.3, 0.3, 1.08, 0.45, 1] }
            PropertyTrack { target: title; property: "scale"; keys: [0, 0, 0.25, 0, 0.45, 1.1, 0.55, 1] }
            PropertyTrack { target: words; property: "opacity"; keys: [0, 0, 0.4, 0, 0.65, 1] }
        }
    }
}

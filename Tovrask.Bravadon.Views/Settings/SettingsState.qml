import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

SettingsStateUiView {
    closeButton: page.closeButton
    musicToggle: music
    sfxToggle: sounds
    qualityToggleGroup: quality
    legalButton: legal
    versionLink: version
    uidLink: uid
    uidCopiedDirector: copied
    copyrightText: copyright

    anchors.fill: parent

    Page {
        id: page
        titleKey: "settings.header"

        ScrollColumn {
            anchors.fill: parent

            Section {
                OptionRow { key: "settings.music"; icon: "sprites/symbols/Music.svg"; Toggle { id: music } }
                Divider {}
                OptionRow { key: "settings.sounds"; icon: "sprites/symbols/Sound.svg"; Toggle { id: sounds } }
            }
            Section {
                OptionRow { key: "settings.quality"; icon: "sprites/effects/Star.svg" }
                Choice { id: quality; keys: ["settings.quality.low", "settings.quality.medium", "settings.quality.high"] }
            }
            Button { id: legal; anchors.horizontalCenter: parent.horizontalCenter; width: 340; look: Button.Blue; key: "settings.legal" }
        }

        footer: Column {
            width: Theme.pageWidth
            spacing: Theme.gapTiny

            Label { id: uid; width: parent.width; size: Theme.fontSmall; color: Theme.gold; alignment: Qt.AlignHCenter }
            Label { id: version; width: parent.width; alignment: Qt.AlignHCenter }
            Paragraph { id: copyright; size: Theme.fontSmall; color: Theme.faint; alignment: Qt.AlignHCenter }
        }
    }
    Director {
        id: copied
        asset: Timeline { PropertyTrack { target: uid; property: "scale"; keys: [0, 1, 0.08, 1.25, 0.3, 1] } }
    }
}

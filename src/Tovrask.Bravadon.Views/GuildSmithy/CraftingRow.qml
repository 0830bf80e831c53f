import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// An artifact that is being crafted. If it is selected or shown below a row of artifacts, it has a button for giving
// runes.
GuildArtifactCraftingCellUiView {
    id: row

    property bool isSelected: false

    icon: icon
    nameText: name
    descriptionText: description
    progressBar: runes.fill
    artifactProgressText: runes.label
    cellSelectButton: select
    upgradeButton: upgrade

    FocusPanel {
        active: row.arrowPosition >= 0
        arrowPosition: row.arrowPosition
    }
    Pressable {
        id: select
        isInteractable: row.arrowPosition < 0
        y: row.arrowPosition < 0 ? 0 : 24
        width: row.width
        height: row.height - y

        Plate {
            visible: row.arrowPosition < 0; anchors.fill: parent; colors: row.isSelected ? Theme.blue : Theme.plate
        }
        Well { x: 14; y: 14; width: 132; height: 132 }
        ImageComponent { id: icon; x: 28; y: 20; width: 104; height: 104; keepsShape: true }
        TierMarks { x: 80 - width / 2; y: 112; count: row.tier }
        Label {
            id: name; x: 164; y: 8; width: select.width - x - Theme.gap; height: 42; color: Theme.gold
            alignment: Qt.AlignVCenter
        }
        Paragraph {
            id: description; x: 164; y: 48; width: select.width - x - Theme.gap; height: 56; size: Theme.fontSmall
            alignment: Qt.AlignVCenter
        }
        ProgressBar { id: runes; x: 164; y: 108; width: select.width - x - Theme.gap }
    }
    Button {
        id: upgrade
        active: row.isSelected
        x: (row.width - width) / 2
        y: select.y + 160
        width: 300
        height: 84
        look: Button.Green
        icon: "sprites/currencies/Rune.svg"
        pressedAudio: "audio/guilds/Anvil"
    }
}

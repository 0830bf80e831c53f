import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// An artifact that is being crafted. If it is selected or shown below a row of artifacts, it has a button for giving
// runes.
GuildArtifactCraftingCellUiView {
    id: row

    property bool isSelected: false
    readonly property bool hasArrow: arrowPosition >= 0 // The arrow points at an artifact in the row above.

    icon: icon
    nameText: name
    descriptionText: description
    progressBar: runes.fill
    artifactProgressText: runes.label
    cellSelectButton: select
    upgradeButton: upgrade

    FocusPanel {
        id: focus
        active: row.hasArrow
        arrowPosition: row.arrowPosition
    }
    Pressable {
        id: select
        isInteractable: !row.hasArrow
        y: row.hasArrow ? focus.head : 0
        width: row.width
        height: row.height - y

        Plate {
            visible: !row.hasArrow; anchors.fill: parent; colors: row.isSelected ? Theme.blue : Theme.plate
        }
        Well {
            x: 14
            y: 14
            width: 132
            height: 132

            ImageComponent { id: icon; x: (parent.width - width) / 2; y: 6; width: 104; height: 104; keepsShape: true }
            TierMarks { x: (parent.width - width) / 2; y: 98; count: row.tier }
        }
        Label {
            id: name; x: 160; y: 7; width: select.width - x - Theme.gap; height: 36; color: Theme.gold
            alignment: Qt.AlignVCenter
        }
        Paragraph {
            id: description; x: name.x; y: 40; width: name.width; height: 74; size: Theme.fontSmall
            alignment: Qt.AlignVCenter
        }
        ProgressBar { id: runes; x: name.x; y: 114; width: name.width }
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

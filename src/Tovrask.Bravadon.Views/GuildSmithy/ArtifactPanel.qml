import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Rewards"

GuildArtifactPanelUiView {
    id: panel

    icon: icon
    nameText: name
    weekText: week
    beginCraftingButton: tap
    width: 216
    height: 228

    Pressable {
        id: tap
        width: panel.width
        height: panel.height

        Plate { anchors.fill: parent; colors: panel.isUnlocked ? Theme.plate : Theme.deepened(Theme.grey) }
        Item {
            visible: panel.isUnlocked

            Glow { anchors.centerIn: icon; size: 230; opacity: panel.isSelected ? 0.9 : 0.35 }
            ImageComponent { id: icon; x: (panel.width - width) / 2; y: 22; width: 120; height: 120; keepsShape: true }
            TierMarks { x: (panel.width - width) / 2; y: 128; count: panel.tier }
            Label {
                id: name; x: 12; y: 162; width: panel.width - 2 * x; height: 48; size: Theme.fontSmall
                alignment: Qt.AlignCenter
            }
        }
        Item {
            visible: !panel.isUnlocked

            Icon { x: (panel.width - size) / 2; y: 36; size: 96; opacity: 0.8; source: "sprites/symbols/Lock.svg" }
            Label {
                id: week; x: 12; y: 150; width: panel.width - 2 * x; height: 48; size: Theme.fontSmall
                color: Theme.soft; alignment: Qt.AlignCenter
            }
        }
        // the frame of a selected card
        Rectangle {
            visible: panel.isSelected; radius: 24; color: Theme.clear
            anchors { fill: parent; margins: 1; bottomMargin: 5 }
            border { width: 5; color: Theme.glow }
        }
    }
}

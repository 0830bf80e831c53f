import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Rewards"

GuildArtifactBeginCraftingCellUiView {
    id: row

    icon: icon
    nameText: name
    descriptionText: description
    beginForgingButton: begin

    FocusPanel {
        id: focus
        arrowPosition: row.arrowPosition

        Glow { anchors.centerIn: icon; size: 220; opacity: 0.5 }
        ImageComponent { id: icon; x: 32; y: 44; width: 128; height: 128; keepsShape: true }
        Label {
            id: name; x: 184; y: 22; width: focus.width - x - Theme.gapLarge; height: 44; color: Theme.gold
            alignment: Qt.AlignVCenter
        }
        Paragraph {
            id: description; x: name.x; y: name.y + name.height; width: name.width; height: 62
            size: Theme.fontSmall; alignment: Qt.AlignVCenter
        }
        Button {
            id: begin; x: name.x; y: description.y + description.height + 8; width: 330; height: 80
            look: Button.Yellow; key: "guild_smithy.begin"; pressedAudio: "audio/guilds/Anvil"
        }
    }
}

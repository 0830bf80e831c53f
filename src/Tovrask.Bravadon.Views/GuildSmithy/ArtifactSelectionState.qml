import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Rewards"

GuildArtifactSelectionGridStateUiView {
    closeButton: popup.closeButton
    confirmButton: confirm
    anchors.fill: parent

    Smithy {}
    Popup {
        id: popup
        titleKey: "guild_smithy.choose"
        buttons: Button { id: confirm; width: 340; look: Button.Yellow; key: "guild_smithy.take" }

        Showcase { height: 260; Icon { x: -size / 2; y: -size / 2; size: 230; source: "sprites/guilds/Smithy.svg" } }
        Paragraph { key: "guild_smithy.choose_hint"; alignment: Qt.AlignHCenter }
    }
}

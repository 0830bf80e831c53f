import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Rewards"

GuildCrestSelectionStateUiView {
    hasOverlayBackground: true
    closeButton: popup.closeButton
    confirmButton: confirm
    topGuildCrest: preview
    patternsHolder: patterns
    framesHolder: frames
    iconsHolder: icons
    changeDirector: change
    anchors.fill: parent

    Popup {
        id: popup
        titleKey: "guild.crest"
        buttons: Button { id: confirm; width: 320; look: Button.Green; key: "button_confirm" }

        Showcase { height: 190; GuildCrest { id: preview; x: -size / 2; y: -size / 2; size: 196 } }
        FormField { key: "guild.crest.frame"; CrestParts { id: frames } }
        FormField { key: "guild.crest.pattern"; CrestParts { id: patterns } }
        FormField { key: "guild.crest.icon"; CrestParts { id: icons } }
    }
    Director {
        id: change
        asset: Timeline { PropertyTrack { target: preview; property: "scale"; keys: [0, 0.9, 0.12, 1.12, 0.26, 1] } }
    }
}

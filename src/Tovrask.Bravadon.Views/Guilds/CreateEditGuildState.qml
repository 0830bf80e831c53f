import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

CreateEditGuildStateUiView {
    id: screen

    hasOverlayBackground: true
    closeButton: popup.closeButton
    flagSelectionButton: place
    crestCreationButton: design
    createGuildButton: submit
    guildName: name
    guildDescription: description
    guildNameMessage: nameMessage
    guildDescriptionMessage: descriptionMessage
    guildCrestMessage: crestMessage
    typeCarousel: type
    requirementCarousel: league
    guildCrest: crest
    costButtonText: cost
    anchors.fill: parent

    Popup {
        id: popup
        titleKey: screen.isEditMode ? "guild.edit" : "guild.found_title"
        buttons: Button {
            id: submit
            width: 420
            look: Button.Green

            // The text and the cost, above the lower edge of the button.
            Row {
                x: (submit.width - width) / 2
                y: submit.sunk

                Label {
                    width: Math.min(implicitWidth, 220); height: cost.height
                    key: screen.isEditMode ? "guild.save" : "guild.found"; size: Theme.fontLarge; color: cost.color
                    alignment: Qt.AlignVCenter
                }
                Label {
                    id: cost; height: submit.height - Theme.panelEdge; size: Theme.fontLarge
                    color: screen.canAfford ? Theme.white : Theme.bad; alignment: Qt.AlignVCenter
                }
            }
        }

        // The text fields are at the top, so that the keyboard does not cover them.
        Column {
            id: texts
            width: parent.width
            spacing: Theme.gapTiny

            Row {
                spacing: Theme.gap

                Pressable {
                    id: design
                    width: 136
                    height: 136

                    Well { anchors.fill: parent }
                    Icon {
                        active: !crest.active; anchors.centerIn: parent; size: 108; tint: Theme.faint
                        source: "sprites/crests/MaskShield.svg"
                    }
                    Label {
                        active: !crest.active; width: design.width; height: 128; text: "?"; size: Theme.fontHuge
                        alignment: Qt.AlignCenter
                    }
                    GuildCrest { id: crest; active: false; anchors.centerIn: parent; size: 116 }
                    Icon { x: 96; y: 92; size: 52; source: "sprites/symbols/Pencil.svg" }
                }
                FormField { width: texts.width - x; key: "guild.name"; InputField { id: name } }
            }
            FieldMessage { id: crestMessage; subject: design }
            FieldMessage { id: nameMessage; subject: name }
            FormField { key: "guild.description"; InputField { id: description; hintKey: "guild.description_hint" } }
            FieldMessage { id: descriptionMessage; subject: description }
        }
        FormField {
            key: "guild.location"
            Button { id: place; width: parent.width; height: Theme.smallButtonHeight; look: Button.Blue }
        }
        FormField { key: "guild.requirement"; Carousel { id: league } }
        FormField { key: "guild.type"; Carousel { id: type } }
    }
}

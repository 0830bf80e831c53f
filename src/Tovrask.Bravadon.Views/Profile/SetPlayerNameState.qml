import QtQuick
import Tovrask.Bravadon.Views
import "../Avatars"
import "../Controls"

SetPlayerNameStateUiView {
    hasOverlayBackground: true
    inputFieldComponent: name
    closeButton: popup.closeButton
    tooltipAlertText: alert
    playerAvatarButton: avatar
    confirmButton: confirm
    flagSelectionButton: flagButton
    flagSelectionRow: flagRow
    flagSpriteText: flag

    anchors.fill: parent

    Popup {
        id: popup
        titleKey: "set_name.title"
        buttons: Button { id: confirm; width: 340; look: Button.Yellow; key: "set_name.confirm" }

        Item {
            width: parent.width
            height: avatar.height

            Rays { x: parent.width / 2; y: parent.height / 2; size: 420; opacity: 0.5 }
            ClickableAvatar {
                id: avatar
                anchors.centerIn: parent
                size: 210

                Icon {
                    anchors { right: parent.right; rightMargin: -4; bottom: parent.bottom }
                    size: 64; source: "sprites/symbols/Pencil.svg"
                }
            }
        }
        Paragraph { key: "set_name.explanation"; color: Theme.soft; alignment: Qt.AlignHCenter }
        Column {
            width: parent.width
            spacing: Theme.gapTiny

            InputField { id: name; hintKey: "set_name.hint"; isReplacedByTyping: true }
            Label {
                id: alert; width: parent.width; height: 34; size: Theme.fontSmall; color: Theme.bad
                alignment: Qt.AlignCenter
            }
        }
        OptionRow {
            id: flagRow
            key: "set_name.flag"

            Button {
                id: flagButton
                width: 170
                height: 84
                look: Button.Blue

                // Less than Theme.panelEdge is left out, because a flag lies higher than letters.
                Label {
                    id: flag; width: parent.width; height: parent.height - 6; size: Theme.fontLarge
                    alignment: Qt.AlignCenter
                }
            }
        }
    }
}

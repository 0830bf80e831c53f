import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

AvatarSelectionStateUiView {
    closeButton: page.closeButton
    avatarUiView: AvatarCell {}
    avatarHolder: avatars
    frameHolder: frames
    playerAvatarClickableUiView: preview
    playerNameText: name
    playerNameChangeButton: rename
    avatarsInfoButton: avatarsInfo
    framesInfoButton: framesInfo
    infoTooltipsSettings: tooltip

    anchors.fill: parent

    component Info: InfoButton { width: 72; height: 72 }
    component Cells: Grid {
        columns: Math.floor((parent.width + spacing) / (112 + spacing)) // A cell is 112 wide.
        spacing: Theme.gapSmall
    }

    Page {
        id: page
        titleKey: "avatar_selection.title"
        hasCamp: list.spare > 200

        Section {
            id: header
            y: Theme.gapSmall

            Row {
                spacing: Theme.gap

                ClickableAvatar { id: preview; size: 170; enabled: false }
                Label {
                    id: name
                    width: 302 // The row then fills the section on a phone.
                    height: preview.height
                    size: Theme.fontLarge
                    alignment: Qt.AlignVCenter
                }
                Button {
                    id: rename
                    anchors.verticalCenter: parent.verticalCenter
                    width: 96
                    look: Button.Blue
                    icon: "sprites/symbols/Pencil.svg"
                }
            }
        }
        ScrollColumn {
            id: list
            anchors { fill: parent; topMargin: header.y + header.height + Theme.gapSmall }

            Section {
                OptionRow { key: "avatar_selection.avatars"; height: 64; Info { id: avatarsInfo } }
                Cells { id: avatars }
            }
            Section {
                OptionRow { key: "avatar_selection.frames"; height: 64; Info { id: framesInfo } }
                Cells { id: frames }
            }
        }
    }
    // The explanations appear to the left of their buttons, with the arrow at the right side.
    TooltipSettingsComponent { id: tooltip; arrowPosition: 1; offset: Qt.point(-28, 0); arrowOffset: Qt.point(-28, 0) }
}

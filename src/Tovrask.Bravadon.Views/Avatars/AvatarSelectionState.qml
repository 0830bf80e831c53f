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

    component Info: Pressable {
        width: 72; height: 72
        Icon { anchors.centerIn: parent; source: "sprites/symbols/Info.svg" }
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

                ClickableAvatar { id: preview; size: 170 }
                Label {
                    id: name; width: 302; height: preview.height; size: Theme.fontLarge; alignment: Qt.AlignVCenter
                }
                Button { id: rename; y: 37; width: 96; look: Button.Blue; icon: "sprites/symbols/Pencil.svg" }
            }
        }
        ScrollColumn {
            id: list
            anchors { fill: parent; topMargin: header.y + header.height + Theme.gapSmall }

            Section {
                OptionRow { key: "avatar_selection.avatars"; height: 64; Info { id: avatarsInfo } }
                Grid { id: avatars; columns: Math.floor(Theme.pageWidth / 128); spacing: Theme.gapSmall }
            }
            Section {
                OptionRow { key: "avatar_selection.frames"; height: 64; Info { id: framesInfo } }
                Grid { id: frames; columns: Math.floor(Theme.pageWidth / 128); spacing: Theme.gapSmall }
            }
        }
    }
    TooltipSettingsComponent { id: tooltip; arrowPosition: 1; offset: Qt.point(-28, 0); arrowOffset: Qt.point(-28, 0) }
}

import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

StoreAccountLoginUiView {
    accountTitleText: title
    accountInfoText: info
    accountSignInButton: signIn
    accountCameCenterLogo: gameCenter
    accountGooglePlayLogo: playGames

    width: parent.width
    height: section.height

    Section {
        id: section

        Item {
            width: parent.width
            height: Theme.smallButtonHeight

            Label {
                id: title; width: signIn.x - Theme.gap; height: parent.height; size: Theme.fontLarge
                alignment: Qt.AlignVCenter
            }
            Button { id: signIn; anchors.right: parent.right; width: 220; height: parent.height; look: Button.Green }
            Icon {
                id: gameCenter; anchors.right: parent.right; size: parent.height
                source: "sprites/text/gc-sprite.svg"
            }
            Icon { id: playGames; anchors.fill: gameCenter; source: "sprites/text/gplay-sprite.svg" }
        }
        Paragraph { id: info; size: Theme.fontSmall; color: Theme.soft }
    }
}

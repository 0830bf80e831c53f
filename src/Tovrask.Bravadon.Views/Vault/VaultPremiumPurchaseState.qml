import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Rewards"

VaultPurchaseStateUiView {
    hasOverlayBackground: true
    closeScreenButton: popup.closeButton
    vaultPurchaseButton: buy
    aboutChestsButton: about
    fillText: fill
    rewardsUiView: rewards
    rewardsMultiplierBannerText: banner.label
    mythicChestImage: chest
    anchors.fill: parent

    Popup {
        id: popup
        titleKey: "vault.hoard"
        colors: Theme.yellow

        Showcase {
            height: 200

            Icon { id: chest; x: -size / 2; y: -125; size: 230 }
            Tag {
                id: banner; x: -width / 2; y: 48; width: 360; height: 64; colors: Theme.red
                label.size: Theme.fontLarge
            }
        }
        Paragraph { key: "vault.premium_description"; color: Theme.soft; alignment: Qt.AlignHCenter }
        Paragraph { id: fill; size: Theme.fontSmall; color: Theme.glow; alignment: Qt.AlignHCenter }
        VaultRewards { id: rewards }
        Button { id: buy; anchors.horizontalCenter: parent.horizontalCenter; width: 340; look: Button.Yellow }
        Button {
            id: about; anchors.horizontalCenter: parent.horizontalCenter; width: 340; height: 48; isFlat: true
            size: Theme.fontSmall; iconSize: 36; icon: "sprites/symbols/Info.svg"; key: "vault.about_chests"
        }
    }
}

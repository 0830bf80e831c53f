import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Rewards"

VaultStandardPurchaseStateUiView {
    hasOverlayBackground: true
    closeScreenButton: popup.closeButton
    vaultPurchaseButton: buy
    aboutChestsButton: about
    premiumPurchasePopupButton: premium
    fillText: fill
    rewardsUiView: rewards
    rewardsMultiplierBannerText: banner.label
    rewardsMultiplierTitleText: title
    mythicChestImage: chest
    anchors.fill: parent

    Popup {
        id: popup
        titleKey: "vault.hoard"

        Paragraph { key: "vault.standard_description"; color: Theme.soft; alignment: Qt.AlignHCenter }
        Paragraph { id: fill; size: Theme.fontSmall; color: Theme.glow; alignment: Qt.AlignHCenter }
        VaultRewards { id: rewards }
        Button { id: buy; anchors.horizontalCenter: parent.horizontalCenter; width: 340; look: Button.Green }
        Divider {}
        Well {
            width: parent.width
            height: 190

            Glow { x: -30; y: -40; size: 260; opacity: 0.7 }
            Icon { id: chest; x: 20; y: 4; size: 160 }
            Tag { id: banner; x: 10; y: 138; width: 190; height: 42; colors: Theme.red; label.size: Theme.fontSmall }
            Label {
                id: title; x: 210; y: 16; width: parent.width - x - Theme.gap; height: 60; size: Theme.fontLarge
                color: Theme.gold; alignment: Qt.AlignCenter
            }
            Button {
                id: premium; x: title.x + (title.width - width) / 2; y: 90; width: 300
                height: Theme.smallButtonHeight; look: Button.Yellow; key: "vault.defeat_dragon"
            }
        }
        Button {
            id: about; anchors.horizontalCenter: parent.horizontalCenter; width: 340; height: 48; isFlat: true
            size: Theme.fontSmall; iconSize: 36; icon: "sprites/symbols/Info.svg"; key: "vault.about_chests"
        }
    }
}

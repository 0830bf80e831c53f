import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Rewards"

BattlePassChestPopupStateUiView {
    hasOverlayBackground: true
    closeButton: popup.closeButton
    confirmButton: buy
    chestPopupTitleText: popup.title
    mainIcon: chest
    lowerRarityCardsText: cards.label
    higherRarityCards: rareCards
    higherRarityCardsText: rareCards.label
    rarityImage: rareCards.picture
    currencyAmountText: gold.label
    chestInfoText: info

    anchors.fill: parent

    Popup {
        id: popup
        buttons: Button { id: buy; width: 380; look: Button.Yellow }

        Showcase { RewardIcon { id: chest; x: -115; y: -115; size: 230 } }
        Row {
            spacing: Theme.gapSmall
            Benefit { id: gold; width: 282; icon: "sprites/currencies/Gold.svg" }
            Benefit { id: cards; width: 282; icon: "sprites/text/rewards-icn-duplicates_UI_TEX.svg" }
        }
        Benefit { id: rareCards; label.color: Theme.gold }
        Paragraph { id: info; alignment: Qt.AlignHCenter; color: Theme.soft }
    }
}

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

        Showcase { RewardIcon { id: chest; anchors.centerIn: parent; size: 230 } }
        Row {
            id: pair
            width: parent.width
            spacing: Theme.gapSmall

            Benefit { id: gold; width: (pair.width - pair.spacing) / 2; icon: "sprites/currencies/Gold.svg" }
            Benefit { id: cards; width: gold.width; icon: "sprites/text/rewards-icn-duplicates_UI_TEX.svg" }
        }
        Benefit { id: rareCards; label.color: Theme.gold }
        Paragraph { id: info; alignment: Qt.AlignHCenter; color: Theme.soft }
    }
}

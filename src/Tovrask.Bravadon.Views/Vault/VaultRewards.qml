import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Rewards"

VaultPopupRewardsUiView {
    id: panel

    // One kind of goods. Its picture is dimmed if the amount is 0.
    component Goods: Well {
        id: goods

        property alias icon: picture.source
        property alias key: name.key
        readonly property alias amount: amount
        readonly property bool isEmpty: amount.text === "0"

        width: 135
        height: 190

        Glow { active: !goods.isEmpty; x: -12; y: -18; size: 160; opacity: 0.6 }
        Icon {
            id: picture; x: 14; y: 8; size: 108
            overlay: goods.isEmpty ? Qt.alpha(Theme.well.main, 0.7) : Theme.clear
        }
        Label { // At this size, nearly all names fit without shrinking.
            id: name; x: 3; y: 112; width: goods.width - 2 * x; height: 26; size: Theme.fontSmall - 2
            color: Theme.soft; alignment: Qt.AlignCenter
        }
        Label {
            id: amount; x: 8; y: 138; width: goods.width - 2 * x; height: 44; size: Theme.fontLarge
            color: goods.isEmpty ? Theme.faint : Theme.white; alignment: Qt.AlignCenter
        }
    }

    championsAmount: champions.amount
    vizodizAmount: heroes.amount
    gemsAmount: gems.amount
    coinsAmount: coins.amount
    milestonesPanel: milestones
    milestonePrefab: VaultMilestoneUiView {
        rewardSprite: reward
        amountText: count
        width: 96
        height: 96

        Plate { anchors.fill: parent; colors: Theme.deepened(Theme.green) }
        Icon { id: reward; x: (parent.width - size) / 2; y: 6; size: 66 }
        Label {
            id: count; x: 6; y: 58; width: parent.width - 2 * x; height: 30; size: Theme.fontSmall
            alignment: Qt.AlignCenter
        }
    }
    width: parent.width
    height: title.active ? milestones.y + milestones.height : contents.height

    Row {
        id: contents
        spacing: Theme.gapSmall

        Goods { id: champions; icon: "sprites/cards/ChampionStack.svg"; key: "vault.champion_cards" }
        Goods { id: heroes; icon: "sprites/cards/HeroStack.svg"; key: "vault.hero_cards" }
        Goods { id: coins; icon: "sprites/currencies/GoldPile.svg"; key: "currency.name.gold" }
        Goods { id: gems; icon: "sprites/currencies/GemsPile.svg"; key: "currency.name.gems" }
    }
    Label {
        id: title; active: milestones.width > 0; y: contents.height + 8; width: panel.width; height: 34
        key: "vault.milestones"; size: Theme.fontSmall; color: Theme.gold; alignment: Qt.AlignCenter
    }
    Row {
        id: milestones
        x: (panel.width - width) / 2
        y: title.y + title.height + 4
        scale: Math.min(1, panel.width / Math.max(1, width))
        spacing: Theme.gapSmall
    }
}

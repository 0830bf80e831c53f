import QtQuick
import Tovrask.Bravadon.Views
import "../BattlePass"
import "../Controls"
import "../Rewards"

TokenPopupStateUiView {
    hasOverlayBackground: true
    closeButton: popup.closeButton
    okayButton: okay
    tokenImage: token
    endedTimerText: timeLeft
    anchors.fill: parent

    Popup {
        id: popup
        titleKey: "token_shop.week_title"
        buttons: Button { id: okay; width: 360; look: Button.Green; key: "token_shop.okay" }

        Showcase { Icon { id: token; anchors.centerIn: parent; size: 200 } }
        Benefit { icon: "sprites/symbols/Battle.svg"; key: "token_shop.week_earn" }
        Benefit { icon: "sprites/cards/ChampionStack.svg"; key: "token_shop.week_spend" }
        Benefit { icon: "sprites/currencies/Gold.svg"; key: "token_shop.week_melt" }
        Countdown { id: timeLeft; anchors.horizontalCenter: parent.horizontalCenter; width: 440 }
    }
}

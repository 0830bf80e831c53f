import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

RewardIconUiView {
    id: reward

    property real size: 150

    image: picture
    card: card
    cardBack: back
    amountText: amount

    width: size
    height: size

    ImageComponent {
        id: card
        active: false
        x: (reward.size - width) / 2
        width: reward.size * 108 / 124
        height: reward.size
        source: "sprites/cards/Card.svg"
        colors: Theme.toneOf(reward.cardColor)
    }
    Icon {
        id: back; active: false; size: reward.size; rotation: -6; source: "sprites/rewards/CardBack.svg"
        colors: Theme.toneOf(reward.cardColor)
    }
    Icon {
        id: picture
        x: (reward.size - size) / 2
        y: card.active ? reward.size * 0.05 : 0
        size: reward.size * (card.active ? 0.72 : amount.text ? 0.88 : 1)
    }
    Label {
        id: amount; y: reward.size * 0.7; width: reward.size; height: reward.size * 0.3; alignment: Qt.AlignCenter
        size: reward.size * 0.23
    }
}

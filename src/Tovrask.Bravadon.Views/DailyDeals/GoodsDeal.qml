import QtQuick
import "../Controls"

Deal {
    dailyDealImage: picture
    amountText: amount
    colors: Theme.purple

    Icon { id: picture; y: amount.text ? -4 : 14; size: parent.width }
    Label {
        id: amount
        y: 166
        width: parent.width
        height: 48
        size: Theme.fontLarge
        color: Theme.glow
        alignment: Qt.AlignCenter
    }
}

import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

GridCard {
    rewardCard: face
    faceIntro: enter

    CurrencyRewardUiView {
        id: face

        currencyImage: picture
        nameText: name
        amountText: amount
        introTimeline: enter

        anchors.fill: parent

        Icon { id: picture; x: (face.width - size) / 2; y: 20; size: 156 }
        Label {
            id: amount; x: 14; y: 180; width: face.width - 2 * x; height: 56; alignment: Qt.AlignCenter
            size: Theme.fontTitle
        }
        Label {
            id: name; x: 18; y: 232; width: face.width - 2 * x; height: 30; alignment: Qt.AlignCenter
            size: Theme.fontSmall; color: Theme.soft
        }

        Director {
            id: enter
            asset: Timeline {
                PropertyTrack { target: picture; property: "scale"; keys: [0, 0.7, 0.14, 1.2, 0.3, 1] }
                PropertyTrack { target: amount; property: "scale"; keys: [0.1, 0, 0.26, 1.4, 0.4, 1] }
            }
        }
    }
}

import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

FreeHeroDuplicateUiView {
    heroRewardUiView: front.card
    heroRewardBackgroundUiView: behind.card

    width: 200
    height: 280

    component Face: ImageComponent {
        readonly property alias card: face

        width: face.width
        height: face.height
        source: "sprites/rewards/CardFace.svg"
        colors: Theme.purple

        CharacterRewardCard { id: face }
    }

    Face { id: behind; x: -30; y: 14; rotation: -12 }
    Face { id: front; x: 20; rotation: 5 }
}

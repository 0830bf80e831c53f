import QtQuick
import "../Armies"
import "../Controls"

Pressable {
    width: 112
    height: 128

    Well { anchors.fill: parent }
    ChampionCardPicture { anchors.centerIn: parent }
}

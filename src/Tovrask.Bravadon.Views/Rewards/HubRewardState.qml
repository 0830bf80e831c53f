import QtQuick
import Tovrask.Bravadon.Views
import "../Armies"
import "../Characters"
import "../Controls"

HubRewardStateUiView {
    rewardAnimationUiView: flights
    anchors.fill: parent

    HubRewardAnimationUiView {
        id: flights
        anchors.fill: parent

        currencyReward: FlyingReward {
            cargo: coin
            trailSize: 52
            arcHeight: -60 // The coins fly in an arc that hangs down.
            landingSound: "audio/interface/Coins"

            Icon { id: coin; anchors.centerIn: parent; size: 90 }
        }
        artifactReward: FlyingReward {
            cargo: artifact; turns: 1
            Icon { id: artifact; anchors.centerIn: parent; size: 100 }
        }
        championReward: FlyingReward { cargo: champion; lastScale: 1; ChampionCardPicture { id: champion } }
        heroReward: FlyingReward { cargo: hero; lastScale: 0.7; HeroCard { id: hero } }
    }
}

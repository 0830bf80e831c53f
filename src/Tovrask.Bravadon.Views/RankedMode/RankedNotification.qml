import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

RankedNotificationUiView {
    noSeasonActiveElements: pause
    currentSeasonActiveElements: season
    rankedLockedInfoText: locked
    seasonText: name
    seasonTimeCountdown: endsIn
    button: tap
    showNotificationTimeline: show
    width: 480
    height: 140

    component Notice: Paragraph { x: 30; y: 24; width: 420; height: 84; alignment: Qt.AlignCenter }

    Pressable {
        id: tap
        active: false
        anchors.fill: parent

        Panel { anchors.fill: parent }
        Notice { id: pause; key: "ranks.no_season" }
        Notice { id: locked; active: false }
        SceneObject {
            id: season
            active: false

            Label { id: name; x: pause.x; y: 18; width: pause.width; color: Theme.gold; alignment: Qt.AlignHCenter }
            Countdown { id: endsIn; x: (tap.width - width) / 2; y: 62; width: 330 }
        }
    }
    Director {
        id: show
        asset: Timeline {
            ActiveTrack { target: tap; afterwards: ActiveTrack.Inactive; Clip { duration: 4 } }
            PropertyTrack { target: tap; property: "opacity"; keys: [0, 0, 0.2, 1, 3.7, 1, 4, 0] }
        }
    }
}

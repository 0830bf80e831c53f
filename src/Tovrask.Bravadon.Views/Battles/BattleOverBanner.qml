import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import "../Controls"

BattleOverBannerUiView {
    id: banner

    property alias key: ribbon.key
    property alias colors: ribbon.colors
    property alias sound: call.eventData
    property bool isCrowned: false
    property real tilt: 0 // rotation of the banner after it has appeared, in degrees

    roundNumberText: round
    shieldTimelineDirector: enter
    shieldDetailsTimelineDirector: nod
    width: Theme.phoneWidth
    height: ribbon.height

    ResultBanner { id: ribbon }
    BattleNumberUiView {
        id: round
        battleNumberText: number.label
        x: (banner.width - width) / 2
        y: ribbon.height - 50
        width: number.width
        height: number.height
        scale: 0

        Tag { id: number }
    }
    ImageComponent {
        id: crown; active: banner.isCrowned; x: (banner.width - width) / 2; opacity: 0
        source: "sprites/battle/Crown.svg"
    }

    Director {
        id: enter
        asset: Timeline {
            PropertyTrack { target: ribbon; property: "opacity"; keys: [0.1, 0, 0.2, 1] }
            PropertyTrack { target: ribbon; property: "scale"; keys: [0.1, 2.2, 0.32, 0.9, 0.46, 1.05, 0.6, 1] }
            PropertyTrack {
                target: ribbon; property: "rotation"; keys: [0.6, 0, 0.9, 1.4 * banner.tilt, 1.1, banner.tilt]
            }
            PropertyTrack { target: round; property: "scale"; keys: [0.45, 0, 0.6, 1.15, 0.7, 1] }
            PropertyTrack { target: crown; property: "opacity"; keys: [0.55, 0, 0.62, 1] }
            PropertyTrack { target: crown; property: "y"; keys: [0.55, -260, 0.78, -84, 0.86, -98, 0.95, -84] }
            PropertyTrack { target: crown; property: "rotation"; keys: [0.55, -24, 0.78, 5, 0.95, 0] }
            PlayAudioEventTrack { PlayAudioEventClip { id: call; start: 0.12 } }
        }
    }
    Director {
        id: nod
        asset: Timeline { PropertyTrack { target: banner; property: "scale"; keys: [0, 1, 0.1, 1.04, 0.26, 1] } }
    }
}

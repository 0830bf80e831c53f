import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import "../Armies"
import "../Controls"

// A large card with the champion's name. The cards of a row appear one after the other.
SceneObject {
    id: place

    readonly property real delay: 0.15 + 0.25 * Positioner.index

    width: 216
    height: 300

    ChampionCardPicture {
        id: card
        x: (place.width - width) / 2
        y: 60
        championName: name

        Label {
            id: name
            x: -4
            y: card.height + 4
            width: card.width - 2 * x
            height: 40
            size: 15 // The card's scale also enlarges the name.
            wraps: true
            alignment: Qt.AlignHCenter
        }
    }
    Director {
        playsWhenEnabled: true
        asset: Timeline {
            duration: 1.5 // fixed, because the card's delay is set only after the timeline has started

            PropertyTrack {
                target: card; property: "scale"
                keys: [place.delay, 0, place.delay + 0.22, 2.05, place.delay + 0.36, 1.85]
            }
            PropertyTrack {
                target: card; property: "rotation"
                keys: [place.delay, -25, place.delay + 0.25, 4, place.delay + 0.4, 0]
            }
            PlayAudioEventTrack { PlayAudioEventClip { start: place.delay; eventData: "audio/interface/Card" } }
        }
    }
}

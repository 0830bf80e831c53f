import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import "../Controls"

ChampionDetailsStateUiView {
    id: view

    card: card
    closeScreenButton: close
    previousButton: previous
    nextButton: next
    upgradeButton: upgrade
    useButton: use
    favoriteButton: favorite
    championCountText: count
    favoriteStatusText: status
    favoriteStatusTimeline: statusShown
    championCardSwipeDirector: swipe
    upgradeDirector: upgraded

    anchors.fill: parent

    Backdrop {}
    SafeColumn {
        id: safe

        ChampionDetailsCard { id: card; x: 50; y: (safe.height - 130 - height) / 2 + 40 }

        Particles {
            id: stars
            x: Theme.columnWidth / 2
            y: card.y + 230
            sources: ["sprites/effects/Star.svg"]
            burst: 36
            speed: 620
            drag: 0.85
            lifetime: 0.9
            size: 40
            spin: 200
            opacities: [0, 1, 0.6, 1, 1, 0]
        }

        Pressable {
            id: favorite
            x: card.x + card.width - 112
            y: card.y + 134
            width: 76
            height: 76

            ImageComponent {
                anchors.fill: parent
                source: view.isFavorite ? "sprites/symbols/Heart.svg" : "sprites/symbols/HeartEmpty.svg"
            }
        }
        Label {
            id: status
            x: 60
            y: card.y + 226
            width: 600
            opacity: 0
            alignment: Qt.AlignHCenter
        }

        Button { id: previous; x: 8; y: card.y + 190; width: 76; height: 96; icon: "sprites/symbols/Arrow.svg" }
        Button {
            id: next
            x: Theme.columnWidth - 84
            y: card.y + 190
            width: 76
            height: 96
            icon: "sprites/symbols/Arrow.svg"
            transform: Scale { origin.x: 38; xScale: -1 }
        }
        CloseButton { id: close; x: Theme.columnWidth - width - Theme.gapTiny; y: card.y - 54 }

        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            y: card.y + card.height + 16
            spacing: Theme.gap

            Button { id: upgrade; width: 260; look: Button.Green; icon: "sprites/cards/Upgrade.svg"; text: "0" }
            Button { id: use; width: 320; look: Button.Yellow }
        }
        Label {
            id: count
            anchors.horizontalCenter: parent.horizontalCenter
            y: card.y - 98
        }
    }

    Director {
        playsWhenEnabled: true
        asset: Timeline { PropertyTrack { target: card; property: "scale"; keys: [0, 0.8, 0.12, 1.03, 0.2, 1] } }
    }
    Director {
        id: swipe
        asset: Timeline {
            PropertyTrack { target: card; property: "x"; keys: [0, view.comesFromLeft ? -760 : 860, 0.2, view.comesFromLeft ? 66 : 34, 0.3, 50] }
        }
    }
    Director {
        id: upgraded
        asset: Timeline {
            PropertyTrack { target: card; property: "scale"; keys: [0, 1, 0.1, 1.06, 0.3, 0.99, 0.4, 1] }
            ControlTrack { target: stars; ControlClip {} }
            PlayAudioEventTrack { PlayAudioEventClip { eventData: "audio/interface/Reward" } }
        }
    }
    Director {
        id: statusShown
        asset: Timeline {
            PropertyTrack { target: status; property: "opacity"; keys: [0, 0, 0.1, 1, 1.2, 1, 1.5, 0] }
            PropertyTrack { target: favorite; property: "scale"; keys: [0, 1, 0.1, 1.35, 0.25, 0.95, 0.35, 1] }
        }
    }
}

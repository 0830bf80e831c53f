import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import Tovrask.Timeline
import "../Controls"

CharacterRewardUiView {
    id: card

    readonly property alias intro: enter

    portrait: portrait
    classIcon: championClass
    originIcon: origin
    levelBadge: badge
    levelText: level
    newCardMarker: fresh
    heroMarker: hero
    cardNameText: name
    cardsReceivedText: count.label
    progressBar: progress
    introTimeline: enter

    width: 200
    height: 280

    Glow { id: halo; x: stars.x - size / 2; y: stars.y - size / 2; size: 280; opacity: 0 }
    // The picture ends where the frame begins.
    Icon { id: portrait; x: (card.width - size) / 2; y: 6; size: 176 }
    Icon { id: championClass; x: 10; y: 10; size: 42 }
    Icon { id: origin; x: card.width - size - 10; y: 10; size: 42 }
    Tag {
        id: hero; x: 6; y: 8; width: 96; height: 38; colors: Theme.yellow; key: "reward_grid.hero"
        label.size: Theme.fontSmall
    }
    Icon {
        id: badge
        x: 8
        y: 134
        size: 46
        Label { id: level; anchors.fill: parent; alignment: Qt.AlignCenter; size: Theme.fontSmall }
    }
    Tag { id: count; x: 82; y: 142; width: 112; height: 46; colors: Theme.well }
    Label {
        id: name; x: 14; y: 186; width: card.width - 2 * x; height: 36; alignment: Qt.AlignCenter
        size: Theme.fontSmall
    }
    CardProgress { id: progress; x: 20; y: 228; width: card.width - 2 * x; height: 28 }
    NewRibbon { id: fresh; middle: card.width / 2; y: 222; size: 40 }
    Sparkles {
        id: stars; x: card.width / 2; y: 100; area: Qt.size(150, 150); burst: 20; speed: 480; drag: 0.88; size: 36
    }

    Director {
        id: enter
        asset: Timeline {
            PropertyTrack { target: portrait; property: "scale"; keys: [0, 0.8, 0.14, 1.14, 0.3, 1] }
            PropertyTrack { target: count; property: "scale"; keys: [0.1, 0, 0.26, 1.45, 0.4, 1] }
            PropertyTrack { target: fresh; property: "scale"; keys: [0.25, 0, 0.42, 1.5, 0.6, 1] }
            SequenceTrack { target: progress.filling; SequenceClip { duration: 0.7; holdsAfter: true } }
            GroupTrack { // Only for new heroes. New champions have a presentation of their own.
                name: "HeroNew"
                PropertyTrack { target: halo; property: "opacity"; keys: [0.1, 0, 0.25, 1, 0.8, 0.6] }
                PropertyTrack { target: halo; property: "scale"; keys: [0.1, 0.3, 0.35, 1.25, 0.6, 1] }
                PropertyTrack { target: hero; property: "scale"; keys: [0.1, 0, 0.3, 1.6, 0.5, 1] }
                ControlTrack { target: stars; ControlClip { start: 0.1; duration: 0.7 } }
                PlayAudioEventTrack { PlayAudioEventClip { start: 0.1; eventData: "audio/rewards/NewCard" } }
            }
        }
    }
}

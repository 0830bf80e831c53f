import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import "../Controls"
import "../Effects"
import "../Figures"

TutorialHeroChoiceUiView {
    id: choice

    required property Item rival
    required property real middle // the card's x when the card is in the middle of the screen
    required property var colors
    property alias key: promise.key
    property alias isMirrored: figure.isMirrored
    property real picked: 0 // 1: the card is in the middle of the screen

    pickButton: pickHero
    pickTimeline: pick
    portrait: figure
    nameText: name
    width: 326
    height: pickHero.y + pickHero.height + 26
    z: picked
    transform: Translate { x: (choice.middle - choice.x) * choice.picked }

    Rays { x: choice.width / 2; y: 260; size: 1300; opacity: choice.picked }
    Panel { anchors.fill: parent; colors: choice.colors }
    Rays { x: choice.width / 2; y: 210; size: 400; opacity: 0.7; tint: Theme.glow }
    ImageComponent {
        x: (choice.width - width) / 2; y: 322; width: 250; height: 100; keepsShape: true
        source: "sprites/arenas/Podium.svg"; colors: Theme.wood
    }
    Rig { id: figure; x: (choice.width - width) / 2; y: 230; scale: 2.25 }
    Label {
        id: name; x: 16; y: 422; width: choice.width - 2 * x; size: Theme.fontLarge; alignment: Qt.AlignHCenter
    }
    Well {
        id: well
        x: 18
        y: name.y + 54
        width: choice.width - 2 * x
        height: 172
        colors: Theme.deepened(choice.colors)

        Paragraph {
            id: promise; size: Theme.fontSmall; alignment: Qt.AlignCenter
            anchors { fill: parent; margins: Theme.gapSmall }
        }
    }
    // A tap elsewhere on the card chooses nothing, because the player may only want to look closer.
    Button {
        id: pickHero
        x: 44
        y: well.y + well.height + 14
        width: choice.width - 2 * x
        height: 80
        opacity: 1 - choice.picked
        look: Button.Yellow
        key: "tutorial.hero_selection.pick"
        size: Theme.fontLarge
    }
    Confetti { id: confetti; active: false; x: choice.width / 2; y: 260; spread: 140 }
    Cheer { id: cheer; active: false; rig: figure; playsWhenEnabled: true }
    Director { playsWhenEnabled: true; endMode: Director.Loop; asset: HeroIdle { rig: figure } }
    Director {
        id: pick
        endMode: Director.Rest
        asset: Timeline {
            duration: 1.7 // Then the tournament opens.

            PropertyTrack { target: choice; property: "picked"; keys: [0, 0, 0.35, 1] }
            PropertyTrack { target: choice; property: "scale"; keys: [0, 1, 0.35, 1.16, 0.5, 1.1] }
            PropertyTrack { target: choice.rival; property: "scale"; keys: [0, 1, 0.25, 0] }
            ActiveTrack { target: confetti; Clip { start: 0.3; holdsAfter: true } }
            ActiveTrack { target: cheer; Clip { start: 0.3; holdsAfter: true } }
            PlayAudioEventTrack { PlayAudioEventClip { start: 0.2; eventData: "audio/interface/Reward" } }
        }
    }
}

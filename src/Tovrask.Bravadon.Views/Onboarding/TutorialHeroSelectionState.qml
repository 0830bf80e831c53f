import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

TutorialHeroSelectionStateUiView {
    heroOne: one
    heroTwo: two
    anchors.fill: parent

    ScreenTransitionMusicDataComponent { musicEventData: "audio/music/Battle" }
    Backdrop {}
    PhoneColumn {
        id: safe

        Item {
            y: 70 + safe.spare / 2
            width: Theme.phoneWidth

            Ribbon { x: (parent.width - width) / 2; width: 620; key: "tutorial.hero_selection.title" }
            Label {
                x: Theme.margin; y: 168; width: Theme.phonePageWidth; key: "tutorial.hero_selection.text"
                size: Theme.fontLarge; alignment: Qt.AlignHCenter
            }
            TutorialHeroChoice {
                id: one; x: Theme.margin; y: 280; middle: (parent.width - width) / 2; rival: two; colors: Theme.blue
                key: "tutorial.hero_selection.one"
            }
            TutorialHeroChoice {
                id: two
                x: parent.width - width - Theme.margin
                y: one.y
                middle: one.middle
                rival: one
                colors: Theme.green
                key: "tutorial.hero_selection.two"
                isMirrored: true
            }
            Label {
                x: Theme.margin; y: one.y + one.height + 42; width: Theme.phonePageWidth
                key: "tutorial.hero_selection.later"; color: Theme.soft; alignment: Qt.AlignHCenter
            }
        }
    }
    Director {
        playsWhenEnabled: true
        asset: Timeline {
            PropertyTrack { target: one; property: "scale"; keys: [0, 0.3, 0.22, 1.05, 0.32, 1] }
            PropertyTrack { target: two; property: "scale"; keys: [0.1, 0.3, 0.32, 1.05, 0.42, 1] }
        }
    }
}

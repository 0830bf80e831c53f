import QtQuick
import Host.Qt
import Tovrask.Bravadon.Views
import "../Controls"

ZombieApocalypseBattleUiView {
    id: header

    component Score: Plate {
        property alias icon: icon.source
        property alias text: value.text
        readonly property alias value: value
        readonly property alias best: best

        width: 280
        height: 84
        colors: Theme.well

        Icon { id: icon; x: -8; y: -2; size: 84 }
        Label { id: value; x: 84; width: 180; height: 76; size: 54; alignment: Qt.AlignCenter }
        Tag {
            id: best
            x: value.x + (value.width - width) / 2
            y: value.height - 2
            width: 160
            height: 44
            label { x: 44; width: 104; size: Theme.fontSmall; color: Theme.gold }

            Icon { x: 12; y: 3; size: 32; source: "sprites/battle/Crown.svg" }
        }
    }

    battleTimerText: time.value
    zombiesDefeatedText: zombies.value
    personalBestTimeText: time.best.label
    personalBestZombiesDefeatedText: zombies.best.label
    personalBestTimer: time.best
    personalBestZombiesDefeated: zombies.best
    zombieDefeatedDirector: counted

    width: parent.width
    height: 130

    Score {
        id: time; x: header.width / 2 - width - Theme.gap; y: Theme.gapSmall; icon: "sprites/symbols/Clock.svg"
        text: "00:00"
    }
    Score {
        id: zombies; x: header.width / 2 + Theme.gap; y: Theme.gapSmall; icon: "sprites/events/Skull.svg"
        text: "000"
    }

    Director {
        id: counted
        asset: Timeline {
            PropertyTrack { target: zombies.value; property: "scale"; keys: [0, 1, 0.08, 1.3, 0.3, 1] }
            PropertyTrack { target: zombies.value; property: "color"; keys: [0, Theme.good, 0.4, Theme.white] }
        }
    }
}

import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import "../Cinematic"
import "../Controls"
import "../Effects"

PvpUnlockedPopupStateUiView {
    hasOverlayBackground: true
    enterButton: enter
    anchors.fill: parent

    Popup {
        titleKey: "tutorial.pvp.title"
        closeButton.active: false
        buttons: Button {
            id: enter; width: 360; look: Button.Yellow; key: "tutorial.pvp.sign_up"
            icon: "sprites/symbols/Battle.svg"
        }

        Item {
            id: scene
            width: parent.width
            height: 380

            Rays { x: scene.width / 2; y: 180; size: 600; opacity: 0.7 }
            Extra { x: 165; y: 250; scale: 1.25; character: "IceHero" }
            Extra { x: scene.width - 165; y: 250; scale: 1.25; character: "UndeadHero"; isMirrored: true }
            Extra { x: 85; y: 360; scale: 1.5; character: "LavaHero" }
            Extra { x: scene.width - 85; y: 360; scale: 1.5; character: "DesertHero"; isMirrored: true }
            Icon { id: prize; x: (scene.width - size) / 2; y: 150; size: 220; source: "sprites/ranks/Trophy.svg" }
            Confetti { x: scene.width / 2; y: 220; spread: 120 }
        }
        Paragraph { key: "tutorial.pvp.text"; alignment: Qt.AlignHCenter }
    }
    Director {
        playsWhenEnabled: true
        asset: Timeline {
            PropertyTrack { target: prize; property: "scale"; keys: [0.1, 0, 0.4, 1.2, 0.55, 1] }
            PlayAudioEventTrack { PlayAudioEventClip { start: 0.1; eventData: "audio/interface/Reward" } }
        }
    }
}

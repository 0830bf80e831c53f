import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import "../Controls"

GameModeSelectionUiView {
    id: view

    casualButton: casual
    rankedButton: ranked
    lockedRankedButton: locked
    infoButton: info
    infoTooltipSettings: aboveInfo
    rankedLockedTooltipSettings: aboveLock
    rankedBorders: borders
    fadeInDirector: unlock
    shineDirector: shine
    width: 580
    height: 88

    Well {
        id: well
        width: view.width - info.width - Theme.gap
        height: view.height

        Tab {
            id: casual; x: 4; y: 3; width: (well.width - 8) / 2; look: Button.Blue; isChosen: !view.isRanked
            key: "tournament.classic"; icon: "sprites/symbols/Battle.svg"
        }
        Tab {
            id: ranked; x: well.width / 2; y: 3; width: casual.width; look: Button.Red; isChosen: view.isRanked
            key: "tournament.ranked"; icon: "sprites/home/Trophy.svg"
        }
        Tab { id: locked; anchors.fill: ranked; key: "tournament.ranked"; icon: "sprites/symbols/Lock.svg" }
        // Only visible while an animation plays.
        Rectangle { id: light; anchors.fill: ranked; radius: 22; color: Theme.glow; opacity: 0 }
        Icon { id: lock; anchors.centerIn: ranked; opacity: 0; source: "sprites/symbols/Lock.svg" }
        RankedBorders { id: borders; active: false; anchors.fill: parent; size: 44 }
    }
    Pressable {
        id: info
        x: view.width - width
        width: 84
        height: 84

        Icon { anchors.centerIn: parent; size: 68; source: "sprites/symbols/Info.svg" }
    }
    // The arrow is at the bottom of these tooltips.
    TooltipSettingsComponent {
        id: aboveInfo; arrowPosition: 3; offset: Qt.point(-90, 30); arrowOffset: Qt.point(0, 30)
    }
    TooltipSettingsComponent { id: aboveLock; arrowPosition: 3; offset: Qt.point(40, 30); arrowOffset: Qt.point(0, 30) }
    Particles {
        id: stars
        x: ranked.x + ranked.width / 2
        y: view.height / 2
        sources: ["sprites/effects/Star.svg"]
        burst: 26
        spread: 360
        speed: 420
        drag: 0.9
        lifetime: 0.8
        size: 34
        sizes: [0, 1, 1, 0]
    }

    // The lock grows and shakes for 1.1 seconds. Then it bursts, and the tab appears.
    Director {
        id: unlock
        asset: Timeline {
            PropertyTrack { target: lock; property: "opacity"; keys: [0, 1, 1.1, 1, 1.3, 0]; resets: true }
            PropertyTrack { target: lock; property: "scale"; keys: [0, 1, 0.5, 1, 1.1, 1.7, 1.3, 2.6]; resets: true }
            PropertyTrack {
                target: lock; property: "rotation"; keys: [0.5, 0, 0.6, -14, 0.72, 14, 0.84, -18, 0.96, 18, 1.1, 0]
                resets: true
            }
            PropertyTrack { target: ranked; property: "opacity"; keys: [0, 0, 1.1, 0, 1.3, 1]; resets: true }
            PropertyTrack { target: light; property: "opacity"; keys: [1, 0, 1.15, 1, 1.8, 0]; resets: true }
            ControlTrack { target: stars; ControlClip { start: 1.1; duration: 0.9 } }
            PlayAudioEventTrack { PlayAudioEventClip { start: 1.1; eventData: "audio/interface/Reward" } }
        }
    }
    Director {
        id: shine
        asset: Timeline {
            PropertyTrack {
                target: light; property: "opacity"; keys: [0, 0, 0.4, 0, 0.6, 0.8, 0.9, 0, 1.1, 0.8, 1.5, 0]
                resets: true
            }
        }
    }
}

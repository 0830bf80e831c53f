import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import Tovrask.Timeline
import "../Battles"
import "../Controls"

HeroDetailsUiView {
    id: view

    property alias isMirrored: side.isMirrored
    required property var colors // the team's colours, as in HeaderSide
    property alias name: side.name
    property real changeY: 56 // the final y position of the number of a health change, relative to the bar

    playerNameText: side.name
    heroImage: side.portrait
    levelBadge: badge
    levelBadgeImage: badgeImage
    levelText: level
    statsUiView: stats
    heroButton: button
    upgradableGlow: glow
    width: side.width
    height: side.height

    // A number that shows the lost or gained health. It flies out of the health bar.
    component Change: Label {
        id: change

        readonly property alias director: fly
        property real endY

        width: parent.width
        opacity: 0
        alignment: Qt.AlignHCenter
        size: Theme.fontLarge

        Director {
            id: fly
            asset: Timeline {
                PropertyTrack {
                    target: change; property: "opacity"; keys: [0, 0, 0.1, 1, 0.9, 1, 1.2, 0]; resets: true
                }
                PropertyTrack { target: change; property: "y"; keys: [0, 0, 0.25, 0.7 * change.endY, 1.2, change.endY] }
                PropertyTrack { target: change; property: "scale"; keys: [0, 0.5, 0.15, 1.35, 0.3, 1] }
            }
        }
    }

    HeaderSide {
        id: side
        colors: view.colors
        bar.visible: health.active
        portrait.tint: view.isOfDarkFaction ? Theme.purple.light : Theme.white
    }
    // Covers the portrait.
    ButtonComponent {
        id: button
        x: side.isMirrored ? side.width - width : 0
        width: 104
        height: 104
        pressedAudio: "audio/interface/Button"
        pressedTimeline: pressed
    }
    SceneObject {
        id: glow
        active: false
        x: button.x
        width: button.width
        height: button.height

        Rectangle {
            id: frame; anchors.fill: parent; radius: 26; color: Theme.clear; border { width: 6; color: Theme.glow }
        }
        Icon { id: ready; x: 68; y: -8; size: 44; source: "sprites/cards/Upgrade.svg" }
        Director {
            playsWhenEnabled: true
            endMode: Director.Loop
            asset: Timeline {
                PropertyTrack { target: frame; property: "opacity"; keys: [0, 0.2, 0.6, 1, 1.2, 0.2] }
                PropertyTrack { target: ready; property: "y"; keys: [0, -8, 0.3, -16, 0.6, -8, 1.2, -8] }
            }
        }
    }
    Director {
        id: pressed
        asset: Timeline {
            PropertyTrack { target: view; property: "scale"; keys: [0, 1, 0.06, 0.95, 0.2, 1.02, 0.28, 1] }
        }
    }
    HeroStatsUiView {
        id: stats
        healthPanel: health
        healthFill: side.health
        healthText: healthLeft
        percentageText: share
        damageText: loss
        healText: gain
        healthChangeDirector: drain
        damageTextDirector: loss.director
        healTextDirector: gain.director
        x: side.bar.x
        y: side.bar.y
        width: side.bar.width
        height: side.bar.height
        LayoutMirroring.enabled: side.isMirrored // The row of lives begins at the portrait.
        LayoutMirroring.childrenInherit: true

        SceneObject {
            id: health
            anchors.fill: parent

            Label { id: healthLeft; anchors.fill: parent; alignment: Qt.AlignCenter; size: Theme.fontSmall }
            Label {
                id: share
                x: Theme.gapSmall
                y: parent.height - 4
                width: parent.width - 2 * x
                alignment: side.isMirrored ? Qt.AlignLeft : Qt.AlignRight
                size: Theme.fontSmall
                color: Theme.soft
            }
            Change { id: loss; endY: view.changeY; color: Theme.bad }
            Change { id: gain; endY: view.changeY; color: Theme.good }
        }
    }
    Director {
        id: drain
        asset: Timeline {
            TweenValueTrack { name: "HealthTweenValueTrack"; TweenValueTrackClip { duration: 0.6; holdsAfter: true } }
            PropertyTrack { target: healthLeft; property: "scale"; keys: [0, 1, 0.1, 1.5, 0.6, 1.4, 0.8, 1] }
            PropertyTrack {
                target: healthLeft; property: "color"
                keys: [0, Theme.white, 0.1, Theme.gold, 0.6, Theme.gold, 0.8, Theme.white]
            }
            PropertyTrack { target: side; property: "x"; keys: [0, 0, 0.05, -9, 0.11, 8, 0.17, -5, 0.24, 3, 0.3, 0] }
        }
    }
    SceneObject {
        id: badge
        x: side.isMirrored ? side.width - width - 72 : 72
        y: 62
        width: 44
        height: 44

        ImageComponent { id: badgeImage; anchors.fill: parent; keepsShape: true }
        Label { id: level; anchors.fill: parent; alignment: Qt.AlignCenter; size: Theme.fontSmall }
    }
}

import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

StagePreBattleStateUiView {
    hasOverlayBackground: true
    closeButton: popup.closeButton
    battleButton: start
    titleLabel: popup.title
    stageIndexLabel: number.label
    descriptionLabel: description
    hintLabel: hint
    rewards: prizes
    lineupGridLayout: lineUp
    fighterPrefab: StagePopupFighterUiView {
        icon: portrait
        rarityFrame: frame
        levelBadgeIcon: badge
        level: levelText
        width: 100
        height: 115

        ImageComponent { anchors.fill: parent; source: "sprites/cards/Card.svg"; colors: Theme.deepened(Theme.enemy) }
        Icon { id: portrait; x: 5; y: 12; size: 90; overlay: Qt.alpha(Theme.night, 0.2) }
        ImageComponent { id: frame; anchors.fill: parent }
        Icon {
            id: badge
            x: -4
            y: 80
            size: 40

            Label { id: levelText; anchors.fill: parent; size: Theme.fontSmall; alignment: Qt.AlignCenter }
        }
    }
    anchors.fill: parent

    component Heading: Label { width: parent.width; color: Theme.gold; alignment: Qt.AlignHCenter }

    Popup {
        id: popup
        buttons: Button {
            id: start; width: 340; look: Button.Yellow; key: "prologue.start"; icon: "sprites/symbols/Battle.svg"
        }

        Tag { id: number; x: (parent.width - width) / 2; width: 260 }
        Paragraph { id: description; alignment: Qt.AlignHCenter }
        Well {
            width: parent.width
            height: lineUp.y + lineUp.height * lineUp.scale + Theme.gap

            Heading { id: enemies; y: Theme.gapSmall; key: "prologue.enemies"; color: Theme.bad }
            Grid {
                id: lineUp
                x: (parent.width - width) / 2
                y: enemies.y + 48
                spacing: 10
                scale: Math.min(1, (parent.width - Theme.gap) / width)
                transformOrigin: Item.Top
            }
        }
        Item {
            width: parent.width
            height: pip.size

            Icon { id: pip; size: 92; source: "sprites/onboarding/Pip.svg" }
            Paragraph {
                id: hint; x: pip.size + 16; width: parent.width - x; height: parent.height; size: Theme.fontSmall
                color: Theme.glow; alignment: Qt.AlignVCenter
            }
        }
        Heading { key: "prologue.rewards" }
        StageRewards { id: prizes; width: parent.width }
    }
}

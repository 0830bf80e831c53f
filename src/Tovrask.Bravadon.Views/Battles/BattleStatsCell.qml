import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import Tovrask.Timeline
import "../Controls"

// Shows a character's name, number and bar beside its picture. The picture is placed inside:
//   BattleStatsCell { ChampionCardPicture { ... } }
BattleStatsCellUiView {
    id: cell

    default property alias picture: frame.data

    readonly property int fillFrom: isMirrored ? ImageComponent.Right : ImageComponent.Left

    // Returns the position of a part that is x units away from the edge with the picture.
    function across(x: real, width: real): real { return isMirrored ? cell.width - x - width : x }

    characterNameText: name
    totalText: total
    totalBar: bar
    damageBreakdown: breakdown
    autoAttackDamageText: attacks
    abilityDamageText: abilities
    autoAttackBar: attackBar
    introDirector: intro
    width: 346
    height: 100

    component Amount: Label {
        anchors.verticalCenter: parent.verticalCenter
        size: Theme.fontSmall
    }
    component Fill: ImageComponent {
        anchors.fill: parent
        anchors.margins: 4
        fillAmount: 0
        border: 9
        source: "sprites/shared/BarFill.svg"
    }

    Item {
        id: card
        width: cell.width
        height: cell.height

        Plate {
            anchors.fill: parent
            colors: Theme.deepened(cell.isMirrored ? Theme.enemy : Theme.player)
        }
        Item { id: frame; x: cell.across(9, width); y: 6; width: 74; height: 84 }
        Label {
            id: name
            x: cell.across(91, width)
            y: 4
            width: 242
            alignment: cell.isMirrored ? Qt.AlignRight : Qt.AlignLeft
            // Small enough for long names. All names have the same size, because a larger name would look like the
            // winner's.
            size: Theme.fontSmall - 4
        }
        Label {
            id: total
            x: cell.across(250, width)
            y: barFrame.y - 6
            width: 84
            alignment: cell.isMirrored ? Qt.AlignLeft : Qt.AlignRight
        }
        ImageComponent {
            id: barFrame
            x: cell.across(90, width)
            y: breakdown.active ? 39 : 46
            width: 156
            height: 26
            border: 13
            source: "sprites/battle/TeamBar.svg"

            Fill { id: bar; fillFrom: cell.fillFrom; colors: cell.barColors }
            Fill { id: attackBar; fillFrom: cell.fillFrom; colors: Theme.yellow }
        }
        SceneObject {
            id: breakdown
            x: cell.across(94, width)
            y: 66
            width: 236
            height: 24

            Row {
                height: parent.height
                anchors.right: cell.isMirrored ? parent.right : undefined
                spacing: 5

                ImageComponent { width: 22; height: 22; source: "sprites/symbols/Battle.svg" }
                Amount { id: attacks; color: Theme.gold }
                Item { width: 8; height: 1 } // a gap between the damage of attacks and of abilities
                ImageComponent { width: 22; height: 22; source: "sprites/effects/Star.svg" }
                Amount { id: abilities; color: Theme.soft }
            }
        }
    }

    component GrowingBarTrack: TweenValueTrack {
        TweenValueTrackClip { start: 0.2; duration: 0.5; holdsAfter: true; interpolationCurve: [0, 0, 0.7, 1.05, 1, 1] }
    }
    Director {
        id: intro
        asset: Timeline {
            duration: 0.7
            PropertyTrack {
                target: card
                property: "x"
                keys: cell.isMirrored ? [0, 380, 0.2, -10, 0.28, 4, 0.34, 0] : [0, -380, 0.2, 10, 0.28, -4, 0.34, 0]
            }
            PropertyTrack { target: total; property: "scale"; keys: [0.15, 0, 0.35, 1.25, 0.47, 1] }
            GrowingBarTrack { name: "TotalBarTrack" }
            GrowingBarTrack { name: "AutoAttackBarTrack" }
        }
    }
}

pragma ComponentBehavior: Bound
import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

BoostTooltipUiView {
    id: tooltip
    arrow: arrow
    content: bubble
    iconImage: icon
    lock: lock
    nameText: name
    descriptionText: description
    levelText: level

    Panel {
        id: bubble
        width: 560
        height: description.y + description.height + 36

        ImageComponent {
            id: icon; x: 26; y: 24; width: 60; height: 60; keepsShape: true; opacity: lock.active ? 0.5 : 1
        }
        Icon { id: lock; x: 56; y: 52; size: 38; source: "sprites/symbols/Lock.svg" }
        Label {
            id: name
            x: 100
            y: 32
            width: 290
            size: Theme.fontLarge
        }
        Label {
            id: level
            x: 390
            y: 38
            width: 142
            alignment: Qt.AlignRight
            color: Theme.gold
        }
        Row {
            anchors.right: parent.right
            anchors.rightMargin: 28
            y: 36

            Repeater {
                model: tooltip.numberOfStars

                ImageComponent {
                    id: star

                    required property int index

                    width: 36
                    height: 36
                    source: star.index < tooltip.reachedStars ? "sprites/synergies/Unit.svg" :
                        "sprites/synergies/UnitEmpty.svg"
                    colors: Theme.yellow
                }
            }
        }
        Paragraph {
            id: description
            x: 30
            y: 98
            width: 500
            color: Theme.soft
        }
    }
    TooltipArrow { id: arrow; colors: ({main: Theme.panel.dark}) }
}

pragma ComponentBehavior: Bound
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

        Icon { id: icon; x: 26; y: 24; size: 60; opacity: lock.active ? 0.5 : 1 }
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
            x: name.x + name.width
            y: 38
            width: bubble.width - x - 28
            alignment: Qt.AlignRight
            color: Theme.gold
        }
        // The tiers of an artifact. They replace the text of `level`.
        Row {
            x: bubble.width - width - 28
            y: 36

            Repeater {
                model: tooltip.numberOfStars

                Icon {
                    required property int index

                    size: 36
                    source: index < tooltip.reachedStars ? "sprites/synergies/Unit.svg" :
                        "sprites/synergies/UnitEmpty.svg"
                    colors: Theme.yellow
                }
            }
        }
        Paragraph {
            id: description
            x: 30
            y: 98
            width: bubble.width - 2 * x
            color: Theme.soft
        }
    }
    TooltipArrow { id: arrow; colors: ({main: Theme.panel.dark}) } // the colour of the panel's lower edge
}

pragma ComponentBehavior: Bound
import QtQuick
import Tovrask.Bravadon.Views

// A row of tabs. One tab is selected: Choice { keys: ["legal.terms", "legal.privacy"] }
ToggleGroupComponent {
    id: choice

    required property var keys
    property var icons: []

    readonly property real edge: 4 // the free space to the left and right of the tabs

    width: parent.width
    height: 88

    Well { anchors.fill: parent }
    Repeater {
        model: choice.keys.length
        onItemAdded: (index, tab) => choice.setToggle(index, tab)

        Tab {
            required property int index

            x: choice.edge + index * width
            y: 3
            width: (choice.width - 2 * choice.edge) / choice.keys.length
            key: choice.keys[index]
            icon: choice.icons[index] ?? ""
            isChosen: choice.currentState === index
        }
    }
}

pragma ComponentBehavior: Bound
import QtQuick
import Tovrask.Bravadon.Views

// A row of tabs. One tab is selected: Choice { keys: ["legal.terms", "legal.privacy"] }
ToggleGroupComponent {
    id: choice

    required property var keys
    property var icons: []

    width: parent.width
    height: 88

    Well { anchors.fill: parent }
    Repeater {
        model: choice.keys.length
        onItemAdded: (index, tab) => choice.setToggle(index, tab)

        Tab {
            required property int index

            x: 4 + index * width
            y: 3
            width: (choice.width - 8) / choice.keys.length
            key: choice.keys[index]
            icon: choice.icons[index] ?? ""
            isChosen: choice.currentState === index
        }
    }
}

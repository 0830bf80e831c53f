import Host.Qt
import QtQuick
import "../Controls"

// The castle Sunhold from outside. Its gate stands at the item's position.
Effect {
    Prop { name: "Tower"; at: Qt.point(0, -130); scale: 1.5 }
    Prop { name: "Tower"; at: Qt.point(-130, -90); scale: 1.15 }
    Prop { name: "Tower"; at: Qt.point(130, -90); scale: 1.15 }
    Prop { name: "Wall"; at: Qt.point(-390, 0); scale: 1.3 }
    Prop { name: "Wall"; at: Qt.point(390, 0); scale: 1.3 }
    Prop { name: "Wall"; at: Qt.point(0, 0); scale: 1.5 }
    Prop { name: "Tower"; at: Qt.point(-250, 8); scale: 1.25 }
    Prop { name: "Tower"; at: Qt.point(250, 8); scale: 1.25 }
    Prop { name: "Gate"; at: Qt.point(0, 4) }
    Prop { name: "Banner"; at: Qt.point(-130, 16); colors: Theme.blue }
    Prop { name: "Banner"; at: Qt.point(130, 16); colors: Theme.blue }
}

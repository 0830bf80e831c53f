import Host.Qt
import QtQuick

// "New" on a ribbon that is as wide as the word needs, in every language.
//   NewRibbon { id: fresh; middle: 54; y: -10 }
ImageComponent {
    id: ribbon

    property real middle // the x at which the ribbon is centred
    property real size: 30 // the ribbon's height

    x: middle - width / 2
    width: Math.max(size * 2.4, word.implicitWidth + size)
    height: size
    border: size * 0.45
    source: "sprites/cards/New.svg"

    Label {
        id: word
        key: "card.new"
        x: ribbon.size * 0.4
        width: implicitWidth
        height: ribbon.size - 1
        alignment: Qt.AlignVCenter
        size: ribbon.size * 0.64
    }
}

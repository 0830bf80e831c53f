import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

FieldMessageUiView {
    id: message

    property alias subject: wobble.subject // the item that shakes if there is an error

    messageText: words
    wobbleDirector: wobble
    width: parent.width
    height: words.text ? 28 : 0

    Label {
        id: words; x: Theme.gapTiny; width: message.width - 2 * x; size: Theme.fontSmall
        color: message.isError ? Theme.bad : Theme.soft
    }
    Wobble { id: wobble; subject: message }
}

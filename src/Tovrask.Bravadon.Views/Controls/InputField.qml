import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views

// A line to type in:
//   InputField { hintKey: "flag_selection.search"; icon: "sprites/symbols/Search.svg"; hasCounter: false }
BravadonInputFieldComponent {
    id: field

    property string icon
    property alias hintKey: hint.key // shown while the field is empty
    property bool hasCounter: true
    // If true, the first tap selects the whole text, and the next tap sets the caret. Becomes false when the player
    // types something.
    property bool isReplacedByTyping: false

    inputField: input
    touchArea: area
    characterCounter: counter

    width: parent.width
    height: 92

    Well {
        anchors.fill: parent
        colors: input.activeFocus ? ({main: Theme.well.main, light: Theme.gold, dark: Theme.well.dark}) : Theme.well
    }
    PointerArea { id: area; z: field.isReplacedByTyping && !input.activeFocus ? 1 : 0; anchors.fill: parent }
    Icon { id: picture; x: Theme.gap; anchors.verticalCenter: parent.verticalCenter; size: 48; source: field.icon }
    Label {
        id: hint
        active: input.displayText === ""
        anchors.fill: input
        anchors.leftMargin: Theme.gapTiny
        color: Theme.faint
        alignment: Qt.AlignVCenter
    }
    TextInput {
        id: input
        x: field.icon ? picture.x + picture.width + Theme.gapSmall : Theme.margin
        width: (field.hasCounter ? counter.x - Theme.gapSmall : field.width - Theme.margin) - x
        height: field.height
        clip: true
        autoScroll: activeFocus // Without the focus, the beginning of the text is shown.
        verticalAlignment: TextInput.AlignVCenter
        font.pixelSize: Theme.fontLarge
        color: Theme.white
        selectionColor: Theme.blue.main
        selectByMouse: true
        inputMethodHints: Qt.ImhNoPredictiveText
        onActiveFocusChanged: if (activeFocus && field.isReplacedByTyping) selectAll()
        onTextEdited: field.isReplacedByTyping = false
    }
    Label {
        id: counter
        active: field.hasCounter
        x: field.width - width - Theme.gap
        width: 76
        height: field.height
        size: Theme.fontSmall
        color: Theme.faint
        alignment: Qt.AlignRight | Qt.AlignVCenter
    }
}

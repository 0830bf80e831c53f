import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

PlayerProfileScrollableUiView {
    id: pager

    property bool hasDots: true

    titleText: title
    leftArrowButton: previous
    rightArrowButton: next

    width: parent.width
    height: Theme.smallButtonHeight

    Button { id: previous; width: 84; height: pager.height; icon: "sprites/symbols/Back.svg" }
    Label {
        id: title; x: previous.width + Theme.gapSmall; width: pager.width - 2 * x; height: pager.height - 16
        size: Theme.fontLarge; color: Theme.gold; alignment: Qt.AlignCenter
    }
    Button {
        id: next
        x: pager.width - width
        width: previous.width
        height: pager.height
        icon: previous.icon
        isIconMirrored: true
    }
    PageDots {
        visible: pager.hasDots
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
        pageCount: pager.pageCount
        page: pager.page
    }
}

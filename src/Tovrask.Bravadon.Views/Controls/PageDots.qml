pragma ComponentBehavior: Bound
import QtQuick
import Tovrask.Bravadon.Views

//   PageDots { pageCount: 3; page: 0 }
StateCarouselVisualizerUiView {
    id: dots

    width: row.width
    height: row.height

    Row {
        id: row
        spacing: Theme.gapSmall

        Repeater {
            model: dots.pageCount

            Rectangle {
                required property int index

                width: 14
                height: 14
                radius: width / 2
                color: index === dots.page ? Theme.gold : Qt.alpha(Theme.faint, 0.45)
            }
        }
    }
}

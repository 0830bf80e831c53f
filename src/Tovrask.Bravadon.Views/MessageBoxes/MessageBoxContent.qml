import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// A picture in front of turning rays, with an optional text below.
MessageBoxContentUiView {
    id: content

    property alias picture: picture.source
    property alias key: words.key

    contentText: words
    width: 576 // as wide as the content of a message box
    height: words.text ? words.y + words.height + Theme.gapSmall : words.y

    Rays { x: content.width / 2; y: picture.size / 2; size: 460 }
    Icon { id: picture; x: (content.width - width) / 2; size: 260 }
    Paragraph { id: words; y: picture.size + 16; size: Theme.fontLarge; alignment: Qt.AlignHCenter }
    Director {
        playsWhenEnabled: true
        clock: Director.Unscaled
        asset: Timeline {
            PropertyTrack { target: picture; property: "scale"; keys: [0, 0, 0.12, 0, 0.32, 1.15, 0.46, 1] }
        }
    }
}

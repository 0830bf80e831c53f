import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// A picture, some sentences and one button.
RankedTutorialStateUiView {
    property alias titleKey: popup.titleKey
    property alias picture: icon.source
    property alias key: explanation.key

    hasOverlayBackground: true
    tapToContinueButton: done
    anchors.fill: parent

    Popup {
        id: popup
        closeButton.active: false
        buttons: Button { id: done; look: Button.Green; key: "ranks.tutorial.continue" }

        Item {
            width: parent.width
            height: 220

            Rays { x: parent.width / 2; y: parent.height / 2; size: 420 }
            Icon { id: icon; anchors.centerIn: parent; size: 220 }
        }
        Paragraph { id: explanation; alignment: Qt.AlignHCenter }
    }
}

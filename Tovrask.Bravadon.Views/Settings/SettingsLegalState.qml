import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

SettingsLegalStateUiView {
    hasOverlayBackground: true
    closeScreenButton: popup.closeButton
    notices: choice
    noticeScroll: notice.area
    noticeText: notice.text

    anchors.fill: parent

    Popup {
        id: popup
        titleKey: "settings.legal"

        Choice { id: choice; keys: ["legal.terms", "legal.privacy", "legal.licences"] }
        ScrollText { id: notice; height: 740 + popup.spare / 2 }
    }
}

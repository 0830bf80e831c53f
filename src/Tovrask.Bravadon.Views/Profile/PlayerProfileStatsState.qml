import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

PlayerProfileStatsStateUiView {
    id: view

    closeButton: page.closeButton
    profileHolder: content
    spinnerIndicator: spinner
    header: who
    actions: relations
    statistics: casual
    ranked: seasons
    gameProgress: progress
    formations: armies

    anchors.fill: parent

    Page {
        id: page
        hasTitle: view.isPopupMode
        titleKey: "player_profile.profile_tab_title"
        // In a popup, the button is at the corner of the title, which is 140 units high.
        closeButton.y: view.isPopupMode ? page.body.y - 146 : -Theme.gapTiny

        Label {
            active: !view.isPopupMode
            y: -page.body.y
            width: parent.width
            height: 80
            key: "player_profile.own_title"
            size: Theme.fontTitle
            alignment: Qt.AlignCenter
        }
        Spinner { id: spinner; anchors.centerIn: parent; width: 140; height: 140 }
        SceneObject {
            id: content
            active: false
            anchors { fill: parent; topMargin: view.isPopupMode ? 0 : Theme.tabsBottom + 4 - page.body.y }

            ScrollColumn {
                anchors.fill: parent

                ProfileHeader { id: who }
                ProfileActions { id: relations }
                ProfileStatistics { id: casual }
                ProfileRanked { id: seasons }
                ProfileProgress { id: progress }
                ProfileFormations { id: armies }
            }
        }
    }
}

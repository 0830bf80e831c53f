import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

ServerMaintenanceStateUiView {
    closeButton: page.closeButton
    refreshButton: refresh
    claimRewardButton: claim
    maintenanceForm: notice
    rewardForm: reward
    countdownTimerUiView: countdown
    rewardTextMaintenance: promisedAmount
    rewardText: amount
    rewardImageSingle: promisedIcon
    rewardImageMany: prize

    anchors.fill: parent

    component MainButton: Button { width: 400; height: 112; look: Button.Yellow }

    Page {
        id: page
        titleKey: "server_maintenance_title"
        footer: [
            MainButton { id: refresh; active: notice.active; key: "startup.retry" },
            MainButton { id: claim; active: reward.active; key: "server_maintenance_claim_reward" }
        ]

        SceneObject {
            id: notice
            anchors.fill: parent

            Column {
                anchors.centerIn: parent
                width: parent.width
                spacing: Theme.gap + page.safeArea.spare * 0.06

                Icon {
                    anchors.horizontalCenter: parent.horizontalCenter; size: 380
                    source: "sprites/system/Maintenance.svg"
                }
                Section {
                    Paragraph { key: "server_maintenance.explanation"; color: Theme.soft; alignment: Qt.AlignHCenter }
                    Label {
                        active: countdown.active; width: parent.width; height: 48; key: "server_maintenance.back_in"
                        alignment: Qt.AlignCenter
                    }
                    Countdown {
                        id: countdown; width: parent.width; height: 96; isFlat: true; size: Theme.fontHuge
                        color: Theme.gold
                    }
                    Well {
                        width: parent.width
                        height: 104

                        Label {
                            x: Theme.margin; width: promised.x - x - Theme.gap; height: parent.height
                            key: "server_maintenance.promise"; alignment: Qt.AlignVCenter
                        }
                        Row {
                            id: promised
                            x: parent.width - width - Theme.gap
                            height: parent.height
                            spacing: Theme.gapSmall

                            Icon { id: promisedIcon; anchors.verticalCenter: parent.verticalCenter; size: 64 }
                            Label {
                                id: promisedAmount; width: 100; height: parent.height; size: Theme.fontLarge
                                alignment: Qt.AlignVCenter
                            }
                        }
                    }
                }
            }
        }
        SceneObject {
            id: reward
            anchors.fill: parent

            Rays { x: parent.width / 2; y: prize.y + prize.height / 2; size: 820 }
            Icon { id: prize; anchors.centerIn: parent; anchors.verticalCenterOffset: -130; size: 280 }
            Label {
                id: amount; y: prize.y + prize.height + Theme.gapSmall; width: parent.width; height: 100
                size: Theme.fontHuge; alignment: Qt.AlignCenter
            }
            Section {
                y: amount.y + amount.height + Theme.gapLarge

                Paragraph { key: "server_maintenance.thanks"; size: Theme.fontLarge; alignment: Qt.AlignHCenter }
            }
        }
    }
}

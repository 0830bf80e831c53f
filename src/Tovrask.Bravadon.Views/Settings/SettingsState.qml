import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import "../Controls"

SettingsStateUiView {
    closeButton: page.closeButton
    storeAccountLogin: account
    musicToggle: music
    sfxToggle: sounds
    notificationsToggle: notifications
    qualityToggleGroup: quality
    socialPanel: social
    friendRequestsToggle: friendRequests
    blockedUsersButton: blockedUsers
    redeemCodeButton: redeem
    privacyButton: privacy
    privacySettingsButton: privacySettings
    legalButton: legal
    helpAndSupportButton: help
    versionLink: version
    uidLink: uid
    uidCopiedDirector: copied
    legalLink: copyright

    anchors.fill: parent

    // The rows are low and close together. So the last buttons are visible on a short screen, even if the device ID is
    // shown below them.
    component Group: Section { spacing: Theme.gapTiny }
    component Setting: OptionRow { height: Theme.smallButtonHeight }
    component Link: Button { width: (Theme.pageWidth - Theme.gap) / 2; look: Button.Blue; size: Theme.fontBody }

    Page {
        id: page
        titleKey: "settings.header"

        ScrollColumn {
            anchors.fill: parent
            spacing: Theme.gapTiny + page.safeArea.spare * 0.05

            Group {
                Setting { key: "settings.music"; icon: "sprites/symbols/Music.svg"; Toggle { id: music } }
                Divider {}
                Setting { key: "settings.sounds"; icon: "sprites/symbols/Sound.svg"; Toggle { id: sounds } }
                Divider {}
                Setting {
                    key: "settings.notifications"; icon: "sprites/symbols/Bell.svg"
                    Toggle { id: notifications }
                }
            }
            Group {
                Setting { key: "settings.quality"; icon: "sprites/effects/Star.svg" }
                Choice {
                    id: quality; keys: ["settings.quality.low", "settings.quality.medium", "settings.quality.high"]
                }
            }
            Group {
                id: social

                Setting {
                    key: "settings.friend_requests"; icon: "sprites/symbols/Player.svg"
                    Toggle { id: friendRequests }
                }
                Divider {}
                Setting {
                    key: "settings.blocked_users"
                    icon: "sprites/symbols/Forbidden.svg"

                    Button {
                        id: blockedUsers; width: 170; height: Theme.smallButtonHeight; look: Button.Blue
                        key: "settings.show"
                    }
                }
            }
            StoreAccountLogin { id: account }
            Button {
                id: redeem; width: parent.width; look: Button.Green; key: "settings.redeem_code"
                icon: "sprites/symbols/Ticket.svg"; iconSize: 72
            }
            Grid {
                columns: 2
                spacing: Theme.gap

                Link { id: legal; key: "settings.legal" }
                Link { id: privacy; key: "settings.privacy" }
                Link { id: privacySettings; active: false; key: "settings.privacy_settings" }
                Link { id: help; active: false; key: "settings.help" }
            }
        }

        footer: Column {
            width: Theme.pageWidth
            spacing: Theme.gapTiny

            Label { id: uid; width: parent.width; size: Theme.fontSmall; color: Theme.gold; alignment: Qt.AlignHCenter }
            Label { id: version; width: parent.width; alignment: Qt.AlignHCenter }
            Paragraph { // A second line would cover a part of the last buttons on a short screen.
                id: copyright; wraps: false; size: Theme.fontSmall; color: Theme.soft; alignment: Qt.AlignHCenter
            }
        }
    }
    Director {
        id: copied
        asset: Timeline {
            PropertyTrack { target: uid; property: "scale"; keys: [0, 1, 0.08, 1.25, 0.3, 1] }
            PlayAudioEventTrack { PlayAudioEventClip { eventData: "audio/interface/Button" } }
        }
    }
}

import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

PlayerProfileActionsUiView {
    greenButton: add
    beigeButton: deny
    orangeButton: remove
    inviteButton: invite
    cancelInviteButton: withdraw
    kickButton: kick
    joinRequestPanel: request
    acceptButton: admit
    declineButton: refuse
    guildsLockedText: locked

    active: false
    width: parent.width
    height: section.height

    component Action: Button {
        // If a player taps a list row twice to open the profile, the second tap may hit this button. A costly button
        // ignores such an early tap.
        isCostly: true
        width: 296
        height: 84
    }
    component Answer: Button { y: 14; width: 84; height: 80 }

    Section {
        id: section

        Grid {
            anchors.horizontalCenter: parent.horizontalCenter
            columns: 2
            spacing: Theme.gapSmall

            Action { id: deny }
            Action { id: add; icon: "sprites/friends/Friends.svg" }
            Action { id: remove; look: Button.Red }
            Action {
                id: invite; look: Button.Green; key: "player_profile.invite"; icon: "sprites/navigation/Guild.svg"
            }
            Action { id: withdraw; key: "player_profile.cancel_invite" }
            Action {
                id: kick; look: Button.Red; key: "player_profile.kick_member"; icon: "sprites/navigation/Guild.svg"
            }
        }
        Well {
            id: request
            width: parent.width
            height: 108

            Paragraph {
                x: Theme.gap; y: Theme.gapSmall; width: refuse.x - x - Theme.gapSmall; height: parent.height - 2 * y
                key: "player_profile.join_request"; alignment: Qt.AlignVCenter
            }
            Answer {
                id: refuse; x: admit.x - width - Theme.gapSmall; look: Button.Red; icon: "sprites/symbols/Cross.svg"
            }
            Answer {
                id: admit; x: request.width - width - Theme.gap; look: Button.Green; icon: "sprites/friends/Yes.svg"
            }
        }
        Paragraph {
            id: locked; key: "player_profile.guilds_locked"; size: Theme.fontSmall; color: Theme.soft
            alignment: Qt.AlignHCenter
        }
    }
}

import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// A guild's crest, name and members. The panel has no background, so put it on a plate or a button.
GuildInfoPanelUiView {
    id: panel

    crestUiView: crest
    guildNameText: name
    membersText: members
    membersOnlineIcon: online
    membersCountIcon: people
    editIcon: pencil
    width: parent.width
    height: 120

    GuildCrest { id: crest; x: Theme.gapSmall; y: 4; size: panel.height - 16 }
    Icon {
        id: pencil; active: false; x: crest.x + crest.size - 30; y: crest.size - 36; size: 44
        source: "sprites/symbols/Pencil.svg"
    }
    Label {
        id: name; x: crest.x + crest.size + Theme.gap; y: panel.height / 2 - 50; width: panel.width - x - Theme.gap
        height: 52; size: Theme.fontLarge; alignment: Qt.AlignVCenter
    }
    // Only one of these icons is shown: the first one for the members who are online, the second one for all members.
    Icon {
        id: online; x: name.x; anchors.verticalCenter: members.verticalCenter; size: 28
        source: "sprites/friends/Online.svg"
    }
    Icon {
        id: people; active: false; x: name.x; anchors.verticalCenter: members.verticalCenter; size: 32
        source: "sprites/symbols/Player.svg"
    }
    Label {
        id: members; x: people.x + people.size + Theme.gapTiny; y: name.y + name.height + 2
        width: name.x + name.width - x; height: 34; size: Theme.fontSmall; color: Theme.soft
        alignment: Qt.AlignVCenter
    }
}

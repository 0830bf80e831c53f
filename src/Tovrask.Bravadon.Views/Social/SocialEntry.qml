import Tovrask.Bravadon.Views
import "../Controls"
import "../Home"

SocialEntryPointUiView {
    id: view

    button: entry
    notification: entry.badge
    onlineStatus: online

    width: entry.width
    height: entry.height

    HomeEntry {
        id: entry
        icon: "sprites/friends/Friends.svg"
        key: "friend.list_title"
        colors: view.isLocked ? Theme.grey : Theme.green
        picture.tint: view.isLocked ? Theme.grey.main : Theme.white

        Icon { id: online; active: false; x: -2; y: 4; size: 34; source: "sprites/friends/Online.svg" }
    }
}

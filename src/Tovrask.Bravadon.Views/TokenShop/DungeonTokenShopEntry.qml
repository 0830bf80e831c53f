import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Home"
import "../Rewards"

DungeonTokenShopEntryUiView {
    dungeonTokenShopButton: entry
    tokenImage: entry.picture
    redVFX: urgent
    blueVFX: calm
    active: false
    width: entry.width
    height: entry.height

    Item { // the light behind the entry
        x: entry.width / 2
        y: 60

        Glow { id: calm; size: 190; light: Theme.rays }
        Glow { id: urgent; active: false; size: 210; light: Theme.bad }
    }
    HomeEntry {
        id: entry
        key: "token_shop.title"
        colors: urgent.active ? Theme.red : Theme.blue
        caption { height: 62; wraps: true; alignment: Qt.AlignHCenter }
    }
}

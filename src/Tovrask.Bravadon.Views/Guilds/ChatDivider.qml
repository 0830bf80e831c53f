import Host.Qt
import QtQuick
import "../Controls"

// A line in the chat. The messages below it are new.
SceneObject {
    id: cell

    Rectangle {
        y: caption.y + (caption.height - height) / 2; width: cell.width; height: 4; color: Theme.green.main
    }
    Tag {
        id: caption; x: (cell.width - width) / 2; y: 2; width: 260; height: 46; colors: Theme.green
        key: "guilds_chat.new_messages"; label.size: Theme.fontSmall
    }
}

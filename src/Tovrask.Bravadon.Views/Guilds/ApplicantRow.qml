import QtQuick
import "../Controls"
import "../Social"

UserRow {
    acceptButton: accept
    denyButton: deny

    RowButton { id: deny; look: Button.Red; icon: "sprites/symbols/Cross.svg" }
    RowButton { id: accept; look: Button.Green; icon: "sprites/symbols/Chosen.svg" }
}

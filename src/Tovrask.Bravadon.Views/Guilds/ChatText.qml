import QtQuick
import "../Controls"

// The text of a chat message. The chat also has a hidden copy to measure the height of messages.
Paragraph {
    width: 490
}

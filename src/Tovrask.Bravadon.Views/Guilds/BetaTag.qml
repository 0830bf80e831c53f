import QtQuick
import "../Controls"

Tag {
    active: false
    width: 120
    height: 46
    colors: Theme.red
    key: "guild.beta"
    label.size: Theme.fontSmall
}

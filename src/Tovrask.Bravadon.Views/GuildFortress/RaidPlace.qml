import QtQuick
import Tovrask.Bravadon.Views
import "../Characters"
import "../Controls"

// The hero who leads a defence of another guild's fortress.
GuildFortressRaidFormationCellUiView {
    id: place

    button: face
    heroUiView: hero
    width: 152
    height: 152

    Pressable {
        id: face
        width: place.width
        height: place.height

        Plate { anchors.fill: parent; colors: place.isDisabled ? Theme.grey : Theme.red }
        HeroCard { id: hero; x: (place.width - width) / 2; y: 12 }
    }
}

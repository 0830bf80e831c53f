import QtQuick

Arena {
    id: arena
    nearGround: "#2f6b4f"
    farGround: "#1f4a4a"

    Prop { board: arena.board; along: 1; behind: 1.2; across: -2.6; source: "sprites/scenery/Tree.svg" }
    Prop { board: arena.board; along: 1; behind: 1.6; across: 0; source: "sprites/scenery/Tree.svg" }
    Prop { board: arena.board; along: 1; behind: 1.1; across: 2.5; source: "sprites/scenery/Tree.svg" }
}

import Host.Qt
import QtQuick
import "../Figures"

// A figure that stands at the item's position. It breathes, or cheers if `cheers` is true.
Item {
    id: extra

    property alias character: figure.character
    property alias isMirrored: figure.isMirrored
    property alias look: figure.look
    property bool cheers: false
    readonly property alias rig: figure

    ImageComponent { x: -width / 2; y: -14; width: 92; height: 26; source: "sprites/shared/Shadow.svg" }
    Rig { id: figure; x: -60; y: -140 }
    // Each figure starts at another moment of the movement, so that a group does not move in step.
    Cheer { rig: figure; playsWhenEnabled: extra.cheers; initialTime: extra.x % 70 / 100 }
    Director {
        playsWhenEnabled: !extra.cheers
        initialTime: Math.abs(extra.x % 20 / 10)
        endMode: Director.Loop
        asset: HeroIdle { rig: figure }
    }
}

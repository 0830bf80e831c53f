import QtQuick
import Host.Qt

// An island with its surf. Its children stand around (0, 0), the middle of its top. The middle of the front must stay
// free for the flag or skull that shows the result of the battle.
SceneObject {
    property alias colors: ground.colors

    ImageComponent { id: surf; x: -width / 2; y: -8; source: "sprites/dungeon/Foam.svg"; maxPixels: 512 }
    ImageComponent { id: ground; x: -width / 2; y: -64; source: "sprites/dungeon/Island.svg" }

    Ornament {
        asset: Timeline { PropertyTrack { target: surf; property: "scale"; keys: [0, 0.96, 1.4, 1.04, 3.2, 0.96] } }
    }
}

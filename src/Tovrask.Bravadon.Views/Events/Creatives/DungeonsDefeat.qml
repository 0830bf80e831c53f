import QtQuick
import Host.Qt
import "../../Dungeons/Scenery"

// The picture on the defeat screen. Its middle is at (0, 0).
SceneObject {
    UndeadIsland { y: -30; scale: 1.6 }
    Thing { at: "0,20"; scale: 0.9; rotation: 10; source: "sprites/events/Sword.svg" }
    Wreck { x: -170; y: 210; scale: 1.6 }
    Serpent { x: 190; y: 220; scale: 1.2 }
}

import QtQuick
import Host.Qt
import "../../Dungeons/Scenery"

// The picture on the victory screen. Its middle is at (0, 0).
SceneObject {
    DragonLair { scale: 1.8 }
    Thing { at: "130,20"; scale: 1.7; source: "sprites/dungeon/Flag.svg" }
    Thing { at: "-10,64"; scale: 1.1; source: "sprites/chests/Dragon.svg" }
    Drift { sources: ["sprites/effects/Star.svg"]; rate: 8; size: 34; speed: 70 }
}

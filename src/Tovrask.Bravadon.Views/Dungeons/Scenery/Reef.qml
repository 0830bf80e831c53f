import QtQuick
import Host.Qt

SceneObject {
    Thing { at: "0,30"; scale: 0.8; source: "sprites/dungeon/Reef.svg" }
}

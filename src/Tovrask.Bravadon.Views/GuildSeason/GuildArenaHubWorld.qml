import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views

// The places of two heroes in the background, relative to the player's hero.
GuildArenaHubStateWorldView {
    WorldObject { localPosition: Qt.vector3d(-1.05, 0, 0.9); worldScale: 0.58 }
    WorldObject { localPosition: Qt.vector3d(1.05, 0, 0.9); worldScale: 0.58; localAngles: Qt.vector3d(0, 240, 0) }
}

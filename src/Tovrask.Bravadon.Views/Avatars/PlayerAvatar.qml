import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// A player's portrait in its frame: PlayerAvatar { id: avatar; size: 84 }
PlayerAvatarBaseUiView {
    id: view

    property real size: 112
    readonly property alias rankIcon: rank

    avatar: portrait
    frame: ring
    rankedBadge: rank
    notificationBadge: dot

    width: size
    height: size

    ImageComponent { anchors.fill: parent; source: "sprites/frames/Ground.svg"; colors: Theme.blue }
    Icon { id: portrait; anchors.centerIn: parent; size: view.size * 0.58 }
    ImageComponent { id: ring; anchors.fill: parent }
    Icon { id: rank; active: false; x: view.size * 0.58; y: view.size * 0.56; size: view.size * 0.5 }
    Badge { id: dot; active: false; x: view.size * 0.86 - width / 2; y: view.size * 0.14 - height / 2; label.text: "!" }
}

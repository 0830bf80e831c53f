import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Rewards"

// A speaker who stands on the upper edge of the parent item, at one side, and looks to the middle.
SpeechActorUiView {
    id: actor

    property real away: 0 // 1: out of the screen
    property real stretch: 1 // above 1: taller and thinner
    readonly property real inset: 150 - 460 * away // the distance to the side of the parent item

    icon: picture
    x: (isLeft ? inset : parent.width - inset) + offset.x
    y: offset.y
    rotation: (isLeft ? -14 : 14) * away
    transform: Scale { xScale: 2 - actor.stretch; yScale: actor.stretch }

    // Texts behind the speaker fade out instead of ending at the speaker's outline.
    Glow { y: -140 - size / 2; size: 620; light: Theme.night }
    ImageComponent {
        id: picture
        x: -width / 2
        y: -height
        keepsShape: true
        isMirrored: !actor.isLeft
        overlay: actor.isDark ? Qt.alpha(Theme.night, 0.15) : Theme.clear
    }
}

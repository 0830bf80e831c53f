import QtQuick
import "../Controls"

// A dark background that makes prizes shine.
Backdrop {
    id: backdrop

    colors: ({main: Theme.well.main, light: Theme.panel.dark, dark: Theme.night})

    Sparkles {
        x: backdrop.width / 2
        y: backdrop.height / 2
        area: Qt.size(backdrop.width, backdrop.height)
        playsWhenEnabled: true
        rate: 7
        speed: 30
        spread: 30
        lifetime: 3
        size: 20
        startColor: Theme.faint
    }
}

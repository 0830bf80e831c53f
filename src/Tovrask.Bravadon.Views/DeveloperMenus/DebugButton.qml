import "../Controls"

Button { anchors.fill: parent; size: Theme.fontSmall; look: Button.Grey; text: "DBG"; opacity: 0.8 }

import "../Controls"

Button { width: 112; height: 60; size: Theme.fontSmall; look: Button.Grey; text: "DBG"; opacity: 0.8 }

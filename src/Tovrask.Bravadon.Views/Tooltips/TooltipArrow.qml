import Host.Qt
import "../Controls"

// Points to the left. The tooltip's view places and rotates the arrow.
ImageComponent {
    width: 44
    height: 60
    source: "sprites/shared/TooltipArrow.svg"
    colors: ({main: Theme.panel.main})
}

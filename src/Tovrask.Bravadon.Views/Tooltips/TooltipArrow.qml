import Host.Qt
import "../Controls"

ImageComponent {
    width: 44
    height: 60
    source: "sprites/shared/TooltipArrow.svg"
    colors: ({main: Theme.panel.main})
}

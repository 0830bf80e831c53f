import Host.Qt

// A row of a list, or a small card.
ImageComponent {
    border: 26
    source: "sprites/shared/Plate.svg"
    colors: Theme.plate
}

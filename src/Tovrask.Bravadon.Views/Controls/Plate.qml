import Host.Qt

// A row of a list, or a small card.
ImageComponent {
    property bool isTilted: false

    border: isTilted ? 29 : 26
    source: isTilted ? "sprites/shared/Sticker.svg" : "sprites/shared/Plate.svg" // A sticker's clear margin keeps tilted edges smooth.
    colors: Theme.plate
}

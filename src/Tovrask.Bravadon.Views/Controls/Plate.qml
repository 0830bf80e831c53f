import Host.Qt

// The background of a row in a list, or of a small card.
ImageComponent {
    property bool isTilted: false

    border: isTilted ? 29 : 26
    // The sticker has a transparent margin, which keeps tilted edges smooth.
    source: isTilted ? "sprites/shared/Sticker.svg" : "sprites/shared/Plate.svg"
    colors: Theme.plate
}

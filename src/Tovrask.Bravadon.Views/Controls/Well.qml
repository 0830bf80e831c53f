import Host.Qt

// A hollow in a panel, for numbers, texts and lists.
ImageComponent {
    border: 26
    source: "sprites/shared/Well.svg"
    colors: Theme.well
}

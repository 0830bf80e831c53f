import "../Controls"

BundleCell {
    Tag {
        x: -8; y: -27; width: 190; height: 46; rotation: -5; isTilted: true; colors: Theme.yellow
        key: "shop.league_offer"; label.size: Theme.fontSmall
    }
}

import Tovrask.Bravadon.Views
import "../Controls"

// Labels on the upper edge of a cell.
ShopLabelsUiView {
    bestValueLabel: best
    popularLabel: popular

    x: -8
    y: -14
    rotation: -5

    component Sticker: Tag { active: false; isTilted: true; height: 46; label.size: Theme.fontSmall }

    Sticker { id: best; width: 170; colors: Theme.red; key: "shop.best_value" }
    Sticker { id: popular; width: 150; colors: Theme.green; key: "shop.popular" }
}

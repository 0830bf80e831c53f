import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// Labels on the upper edge of a cell.
ShopLabelsUiView {
    bestValueLabel: best
    popularLabel: popular

    x: -8
    y: -14
    rotation: -5

    Tag {
        id: best; active: false; isTilted: true; width: 170; height: 46; colors: Theme.red; key: "shop.best_value"
        label.size: Theme.fontSmall
    }
    Tag {
        id: popular; active: false; isTilted: true; width: 150; height: 46; colors: Theme.green; key: "shop.popular"
        label.size: Theme.fontSmall
    }
}

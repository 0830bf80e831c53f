import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

ShopOfferSectionCellUiView {
    id: cell

    property alias key: ribbon.key
    property alias colors: ribbon.colors

    height: 96

    Ribbon { id: ribbon; x: (cell.width - width) / 2; width: 400 }
}

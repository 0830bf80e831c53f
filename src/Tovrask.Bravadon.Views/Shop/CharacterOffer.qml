import QtQuick
import Tovrask.Bravadon.Views
import "../Armies"
import "../Characters"
import "../Controls"

// The size is fixed. Use `scale` to make an offer larger.
CharacterOfferUiView {
    id: offer

    readonly property var tone: Theme.toneOf(rarityColor)

    characterImage: picture
    classIcon: championClass
    originIcon: origin
    cardRewardAmount: amount
    characterLevelComponent: level
    characterProgressBarUiView: progress

    width: 186
    height: 212
    enabled: false // A tap on the progress bar has no effect here.

    Icon { id: picture; x: (offer.width - size) / 2; y: -12; size: 190 }
    Icon { id: championClass; size: 38 }
    Icon { id: origin; x: offer.width - size; size: 38 }
    Label {
        id: amount; x: 86; y: 114; width: 98; height: 46; size: Theme.fontLarge
        alignment: Qt.AlignRight | Qt.AlignVCenter
    }
    CharacterProgressBar { id: progress; active: !offer.isNew; x: 30; y: 176; width: 156; height: 34; covered: 12 }
    LevelBadge { id: level; active: !offer.isNew; x: -4; y: 168; width: 48; height: 48 }
    Tag {
        active: offer.isNew; x: (offer.width - width) / 2; y: 172; width: 130; height: 44; colors: Theme.red
        key: "card.new"; label.size: Theme.fontSmall
    }
}

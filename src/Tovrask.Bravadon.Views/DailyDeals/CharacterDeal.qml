import "../Controls"
import "../Shop"

Deal {
    characterOffer: offer
    colors: Theme.deepened(offer.tone)

    CharacterOffer { id: offer }
}

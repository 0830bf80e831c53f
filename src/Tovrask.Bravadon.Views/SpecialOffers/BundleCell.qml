OfferCell { captionKey: "shop.packs_from" }

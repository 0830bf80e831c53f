NoticeCell { key: "shop.no_packs"; icon: "sprites/shop/Closed.svg" }

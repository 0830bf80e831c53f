NoticeCell { key: "shop.no_store"; icon: "sprites/shop/Closed.svg" }

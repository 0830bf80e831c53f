NoticeCell { key: "shop.no_chests"; icon: "sprites/shop/Closed.svg" }

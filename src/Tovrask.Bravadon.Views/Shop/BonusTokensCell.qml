NoticeCell { key: "shop.bonus_tokens_notice"; icon: "sprites/currencies/TokenPile.svg" }

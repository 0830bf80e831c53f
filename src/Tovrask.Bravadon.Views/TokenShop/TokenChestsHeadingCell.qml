import "../Shop"

HeadingCell { key: "iap.gems_chests" }

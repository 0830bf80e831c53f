import "../Controls"

HeadingCell { key: "shop.gold_heading"; colors: Theme.yellow }

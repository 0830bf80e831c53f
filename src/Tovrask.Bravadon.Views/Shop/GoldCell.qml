import "../Controls"

CurrencyCell { colors: Theme.blue; cellsPerRow: 2 }

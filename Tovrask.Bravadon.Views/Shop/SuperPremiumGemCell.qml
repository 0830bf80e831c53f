CurrencyCell { cellsPerRow: 1 }

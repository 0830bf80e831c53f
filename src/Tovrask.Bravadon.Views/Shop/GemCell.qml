CurrencyCell {}

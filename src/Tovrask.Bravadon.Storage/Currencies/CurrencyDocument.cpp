#include "Tovrask.Bravadon.Storage/Currencies/CurrencyDocument.h"

namespace Tovrask::Bravadon::Storage
{

RECORD(CurrencyDocument, Record,
    FIELD(Id, "id"),
    FIELD(Amount, "a"))

RECORD(CurrencyValueDocument, Record,
    FIELD(Balance, "b"),
    FIELD(CumulativeCredit, "cC"),
    FIELD(CumulativeDebit, "cD"))

}

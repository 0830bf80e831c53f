#pragma once

#include <QtCore/QString>

#include <vector>

namespace Host
{

// Returns the places within Korean, Japanese and Chinese words at which Unicode allows a line break. Readers would
// stumble over such a break. Each place is the index of the letter behind the break. The places are in ascending order.
std::vector<qsizetype> FindPlacesInWords(const QString& text);

// Inserts invisible signs at these places, which prevent line breaks.
QString JoinAt(const std::vector<qsizetype>& places, QString text);

}

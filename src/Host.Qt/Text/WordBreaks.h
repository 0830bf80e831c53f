#pragma once

#include <QtCore/QString>

#include <vector>

namespace Host
{

// Returns the places within Korean, Japanese and Chinese words at which Unicode allows a line break. Such a break would
// make the text hard to read. Each place is the index of the letter behind the break. The places are in ascending
// order.
std::vector<qsizetype> FindPlacesInWords(const QString& text);

// Inserts invisible signs that prevent line breaks at these places.
QString JoinAt(const std::vector<qsizetype>& places, QString text);

}

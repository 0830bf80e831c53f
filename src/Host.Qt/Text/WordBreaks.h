#pragma once

#include <QtCore/QString>

#include <vector>

namespace Host
{

// Where Unicode lets a line break, but a reader would stumble: within the words of Korean, Japanese and Chinese. In
// order; each is the place of the letter behind it.
std::vector<qsizetype> FindPlacesInWords(const QString& text);

// Puts signs there that nobody sees, and where no line breaks.
QString JoinAt(const std::vector<qsizetype>& places, QString text);

}

#pragma once

#include "Base/Errors.h"

#include <QtCore/QCommandLineParser>

// What follows this option. Throws when it is no whole number: read as 0, it would mean nothing to do, and no fault.
inline int ReadNumber(const QCommandLineParser& options, const char* option)
{
    bool isNumber = false;
    const int number = options.value(option).toInt(&isNumber);
    if (!isNumber || number < 0)
        throw Base::ArgumentException(std::string("--") + option + " needs a whole number.");
    return number;
}

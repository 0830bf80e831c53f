#pragma once

#include "Base/Errors.h"

#include <QtCore/QCommandLineParser>

// For programs that take options only. Throws when there is another word, such as "kills" instead of "--kind kills".
inline void ProcessOptions(QCommandLineParser& options, const QCoreApplication& application)
{
    options.process(application);
    if (const QStringList rest = options.positionalArguments(); !rest.empty())
        throw Base::ArgumentException(
            "\"" + rest.first().toStdString() + "\" is not expected here. --help lists all options.");
}

// Returns the value of this option. Throws if it is not a whole number. If it were read as 0, the program would do
// nothing and report no fault.
inline int ReadNumber(const QCommandLineParser& options, const char* option)
{
    bool isNumber = false;
    const int number = options.value(option).toInt(&isNumber);
    if (!isNumber || number < 0)
        throw Base::ArgumentException(std::string("--") + option + " needs a whole number.");
    return number;
}

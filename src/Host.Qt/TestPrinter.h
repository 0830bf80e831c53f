#pragma once

#include "Base/TestPrinter.h"

#include <QDebug>
#include <gtest/gtest.h>

namespace testing::internal
{

// Lets failed tests show Qt's own types as qDebug does, such as QPointF(1,2). GoogleTest alone shows their bytes.
template<class T>
    requires(std::is_class_v<T> && QMetaTypeId2<T>::IsBuiltIn != 0)
class UniversalPrinter<T>
{
public:
    static void Print(const T& value, std::ostream* stream)
    {
        QString text;
        QDebug(&text).nospace() << value;
        *stream << text.toStdString();
    }
};

}

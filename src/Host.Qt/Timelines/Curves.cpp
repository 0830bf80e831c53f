#include "Host.Qt/Timelines/Curves.h"

#include <QtQml/QJSValue>

namespace Host
{

namespace
{

bool ReadNumbers(const QVariantList& list, std::vector<float>& numbers)
{
    for (const QVariant& value : list)
    {
        bool isNumber = false;
        numbers.push_back(value.toFloat(&isNumber));
        if (!isNumber)
            return false;
    }
    return true;
}

bool IsList(const QVariant& value) { return value.metaType().id() == QMetaType::QVariantList; }

std::optional<Curve> ReadPoints(const QVariantList& keys)
{
    std::vector<float> numbers;
    if (!ReadNumbers(keys, numbers) || numbers.size() % 2 != 0)
        return std::nullopt;

    std::vector<Curve::Key> points;
    for (size_t i = 0; i < numbers.size(); i += 2)
        points.push_back({numbers[i], numbers[i + 1]});
    return Curve::Smooth(std::move(points));
}

}

std::optional<Curve> ReadCurve(const QVariantList& keys)
{
    if (keys.isEmpty() || !IsList(keys.front()))
        return ReadPoints(keys);

    std::vector<Curve::Key> read;
    for (const QVariant& key : keys)
    {
        std::vector<float> parts;
        if (!IsList(key) || !ReadNumbers(key.toList(), parts) || parts.size() < 3 || parts.size() > 4)
            return std::nullopt;
        read.push_back({parts[0], parts[1], parts[2], parts.back()}); // A single slope applies to both sides.
    }
    return Curve(std::move(read));
}

void LetTemplatesWriteCurves()
{
    const auto convert = [](const void* from, void* to)
    {
        const std::optional<Curve> curve = ReadCurve(static_cast<const QJSValue*>(from)->toVariant().toList());
        if (curve)
            *static_cast<Curve*>(to) = *curve;
        return curve.has_value();
    };
    if (!QMetaType::hasRegisteredConverterFunction<QJSValue, Curve>())
        QMetaType::registerConverterFunction(convert, QMetaType::fromType<QJSValue>(), QMetaType::fromType<Curve>());
}

}

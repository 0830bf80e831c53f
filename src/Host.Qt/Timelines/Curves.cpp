#include "Host.Qt/Timelines/Curves.h"

#include <QtQml/QJSValue>

namespace Host
{

namespace
{

// Returns null if a value is no number.
std::optional<std::vector<float>> ReadNumbers(const QVariantList& list)
{
    std::vector<float> numbers;
    for (const QVariant& value : list)
    {
        bool isNumber = false;
        numbers.push_back(value.toFloat(&isNumber));
        if (!isNumber)
            return std::nullopt;
    }
    return numbers;
}

bool IsList(const QVariant& value) { return value.metaType().id() == QMetaType::QVariantList; }

std::optional<Curve> ReadPoints(const QVariantList& keys)
{
    const std::optional<std::vector<float>> numbers = ReadNumbers(keys);
    if (!numbers || numbers->size() % 2 != 0)
        return std::nullopt;

    std::vector<Curve::Key> points;
    for (size_t i = 0; i < numbers->size(); i += 2)
        points.push_back({.time = numbers->at(i), .value = numbers->at(i + 1)});
    return Curve::Smooth(std::move(points));
}

// Reads [time, value, slope] or [time, value, slope before, slope after]. A single slope applies to both sides.
std::optional<Curve::Key> ReadKey(const QVariant& key)
{
    const std::optional<std::vector<float>> numbers = IsList(key) ? ReadNumbers(key.toList()) : std::nullopt;
    if (!numbers || numbers->size() < 3 || numbers->size() > 4)
        return std::nullopt;
    return Curve::Key{
        .time = numbers->at(0), .value = numbers->at(1), .inTangent = numbers->at(2), .outTangent = numbers->back()};
}

}

std::optional<Curve> ReadCurve(const QVariantList& keys)
{
    if (keys.isEmpty() || !IsList(keys.front()))
        return ReadPoints(keys);

    std::vector<Curve::Key> read;
    for (const QVariant& key : keys)
    {
        const std::optional<Curve::Key> next = ReadKey(key);
        if (!next)
            return std::nullopt;
        read.push_back(*next);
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

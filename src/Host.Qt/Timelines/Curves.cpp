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

// Reads [time, value, time, value, ...].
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
    const bool hasSlopes = !keys.isEmpty() && IsList(keys.front());
    if (!hasSlopes)
        return ReadPoints(keys);

    std::vector<Curve::Key> curveKeys;
    for (const QVariant& key : keys)
    {
        const std::optional<Curve::Key> curveKey = ReadKey(key);
        if (!curveKey)
            return std::nullopt;
        curveKeys.push_back(*curveKey);
    }
    return Curve(std::move(curveKeys));
}

void LetTemplatesWriteCurves()
{
    if (QMetaType::hasRegisteredConverterFunction<QJSValue, Curve>())
        return;

    // Returns false if the list is not a valid curve. A converter with typed parameters could not return false.
    const auto tryConvert = [](const void* source, void* target)
    {
        const QVariantList keys = static_cast<const QJSValue*>(source)->toVariant().toList();
        const std::optional<Curve> curve = ReadCurve(keys);
        if (curve)
            *static_cast<Curve*>(target) = *curve;
        return curve.has_value();
    };
    QMetaType::registerConverterFunction(tryConvert, QMetaType::fromType<QJSValue>(), QMetaType::fromType<Curve>());
}

}

#include "Host.Qt/Timelines/PropertyTrack.h"

#include "Base/Errors.h"
#include "Host.Qt/Timelines/Curves.h"
#include "Host.Qt/Timelines/TargetProperty.h"

#include <QtGui/QColor>
#include <QtQml/QQmlInfo>

namespace Host
{

namespace
{

bool IsColor(const QVariant& value)
{
    return value.metaType().id() == QMetaType::QColor ||
           (value.metaType().id() == QMetaType::QString && QColor::isValidColor(value.toString()));
}

}

class PropertyMixer : public Mixer
{
public:
    explicit PropertyMixer(PropertyTrack& track) : track(track), property(track.property) {}

    void Evaluate(const TrackFrame& frame) override
    {
        if (!property.Take(frame.target))
            return;
        if (track.firstTarget != frame.target)
        {
            track.firstTarget = frame.target;
            track.firstValue = property.OriginalValue();
        }

        const auto value = [&](int i) { return track.curves[i].At(static_cast<float>(frame.time)); };
        if (track.isColor)
            property.Write(QColor::fromRgbF(value(0), value(1), value(2), value(3)));
        else
            property.Write(static_cast<double>(value(0)));
    }

    void Stop() override
    {
        if (track.resets)
            property.Write(track.firstValue);
    }

private:
    PropertyTrack& track;
    TargetProperty property;
};

double PropertyTrack::Duration() const
{
    const std::vector<Curve::Key>& all = curves[0].Keys();
    return all.empty() ? 0 : all.back().time;
}

std::unique_ptr<Mixer> PropertyTrack::MakeMixer(Director&)
{
    if (curves[0].Keys().empty())
        return nullptr;
    return std::make_unique<PropertyMixer>(*this);
}

void PropertyTrack::SetKeys(const QVariantList& changed)
{
    keys = changed;
    isColor = keys.size() > 1 && IsColor(keys[1]);
    if (!isColor)
        return SetCurve(0, keys);

    std::array<QVariantList, 4> parts;
    for (int i = 0; i + 1 < keys.size(); i += 2)
    {
        const QColor color = keys[i + 1].value<QColor>();
        const float values[] = {color.redF(), color.greenF(), color.blueF(), color.alphaF()};
        for (int part = 0; part < 4; ++part)
            parts[part] << keys[i] << values[part];
    }
    for (int part = 0; part < 4; ++part)
        SetCurve(part, parts[part]);
}

void PropertyTrack::SetCurve(int part, const QVariantList& values)
{
    if (const std::optional<Curve> curve = ReadCurve(values))
        curves[part] = *curve;
    else
        qmlWarning(this) << "These keys are no curve.";
}

}

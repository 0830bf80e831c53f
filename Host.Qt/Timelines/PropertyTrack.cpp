#include "Host.Qt/Timelines/PropertyTrack.h"

#include "Base/Errors.h"
#include "Host.Qt/Timelines/Curves.h"

#include <QtCore/QMetaProperty>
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

// Writes numbers without detours: figures have hundreds of such tracks.
class PropertyWriter
{
public:
    PropertyWriter(const QObject* object, const QString& name) : object(object)
    {
        const QMetaObject& type = *object->metaObject();
        property = type.property(type.indexOfProperty(name.toUtf8()));
        if (!property.isWritable())
            throw Base::ArgumentException(
                std::string(type.className()) + " has no property " + name.toStdString() + " that can be set.");
        isDouble = property.metaType().id() == QMetaType::Double;
    }

    bool IsFor(const QObject* other) const { return object == other; }

    void Write(QObject& target, double value) const
    {
        if (!isDouble)
            return Write(target, QVariant(value));

        int status = -1;
        int flags = 0;
        void* arguments[] = {&value, nullptr, &status, &flags};
        QMetaObject::metacall(&target, QMetaObject::WriteProperty, property.propertyIndex(), arguments);
    }

    void Write(QObject& target, const QVariant& value) const { property.write(&target, value); }

    QVariant Read(const QObject& target) const { return property.read(&target); }

private:
    const QObject* object;
    QMetaProperty property;
    bool isDouble;
};

}

class PropertyMixer : public Mixer
{
public:
    explicit PropertyMixer(PropertyTrack& track) : track(track) {}

    void Evaluate(const TrackFrame& frame) override
    {
        if (!frame.target)
            return;
        if (target != frame.target)
            Take(*frame.target);

        const auto value = [&](int i) { return track.curves[i].At(static_cast<float>(frame.time)); };
        if (track.isColor)
            writer->Write(*target, QColor::fromRgbF(value(0), value(1), value(2), value(3)));
        else
            writer->Write(*target, value(0));
    }

    void Stop() override
    {
        if (track.resets && target)
            writer->Write(*target, track.firstValue);
    }

private:
    void Take(QObject& newTarget)
    {
        target = &newTarget;
        writer.emplace(target, track.property);
        if (track.firstTarget == target)
            return;
        track.firstTarget = target;
        track.firstValue = writer->Read(*target);
    }

    PropertyTrack& track;
    QPointer<QObject> target;
    std::optional<PropertyWriter> writer;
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

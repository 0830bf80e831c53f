#include "Host.Qt/Timelines/PropertyTrack.h"

#include "Base/Errors.h"
#include "Host.Qt/Scene/Stage.h"
#include "Host.Qt/Timelines/Curves.h"
#include "Host.Qt/Timelines/TargetProperty.h"

#include <QtGui/QColor>
#include <QtGui/QVector3D>
#include <QtQml/QQmlInfo>

#include <map>

namespace Host
{

namespace
{

// Returns the components of a vector or colour. Empty for other values.
std::vector<float> ComponentsOf(const QVariant& value)
{
    if (value.metaType().id() == QMetaType::QVector3D)
    {
        const QVector3D vector = value.value<QVector3D>();
        return {vector.x(), vector.y(), vector.z()};
    }
    const QColor color = value.metaType().id() == QMetaType::QString ? QColor(value.toString()) : value.value<QColor>();
    if (color.isValid())
        return {color.redF(), color.greenF(), color.blueF(), color.alphaF()};
    return {};
}

// Reads [time, value, time, value, ...], where the values are either colours or vectors. Returns a curve for each
// component of the values, or an empty list if the keys have another form.
std::vector<Curve> ReadComponentCurves(const QVariantList& keys)
{
    if (keys.size() % 2 != 0)
        return {};

    std::vector<std::vector<Curve::Key>> keysOfCurves;
    for (int i = 0; i < keys.size(); i += 2)
    {
        bool hasTime = false;
        const float time = keys[i].toFloat(&hasTime);
        const std::vector<float> components = ComponentsOf(keys[i + 1]);
        if (i == 0)
            keysOfCurves.resize(components.size());
        if (!hasTime || components.empty() || components.size() != keysOfCurves.size())
            return {};
        for (size_t curve = 0; curve < components.size(); ++curve)
            keysOfCurves[curve].push_back({.time = time, .value = components[curve]});
    }
    std::vector<Curve> curves;
    for (std::vector<Curve::Key>& keysOfCurve : keysOfCurves)
        curves.push_back(Curve::Smooth(std::move(keysOfCurve)));
    return curves;
}

// Returns one curve for numbers, and a curve for each component of colours or vectors. Empty if the keys are invalid.
std::vector<Curve> ReadCurves(const QVariantList& keys)
{
    const std::optional<Curve> curveOfNumbers = ReadCurve(keys);
    return curveOfNumbers ? std::vector{*curveOfNumbers} : ReadComponentCurves(keys);
}

// A property that running timelines move and will restore. Two timelines may move the same property, for example if a
// champion is hit while it leaps.
struct MovedProperty
{
    QVariant originalValue;
    int movers = 0;                          // number of mixers that move this property
    double value = originalValue.toDouble(); // without `added`
    double added = 0;
};

struct PropertyKey
{
    const QObject* target = nullptr;
    QString property;

    friend std::weak_ordering operator<=>(const PropertyKey&, const PropertyKey&) = default;
};

std::map<PropertyKey, MovedProperty>& MovedProperties()
{
    static std::map<PropertyKey, MovedProperty> all;
    return all;
}

// Returns the target, or the item that it belongs to, or null.
const QQuickItem* ItemOf(const QObject* target)
{
    while (target && !target->isQuickItemType())
        target = target->parent();
    return static_cast<const QQuickItem*>(target);
}

// Returns whether the whole screen or world of this item is hidden, for example below a page.
bool IsCovered(const QQuickItem& item)
{
    if (item.isVisible())
        return false;

    const QQuickItem* const stage = &Stage::Current().Root();
    const QQuickItem* screenOrWorld = &item;
    while (screenOrWorld->parentItem() && screenOrWorld->parentItem() != stage)
        screenOrWorld = screenOrWorld->parentItem();
    return !screenOrWorld->isVisible();
}

}

class PropertyMixer : public Mixer
{
public:
    explicit PropertyMixer(PropertyTrack& track) : track(track), property(track.property) {}
    ~PropertyMixer() override
    {
        StopWaiting();
        EndMoving();
    }

    void Evaluate(const TrackFrame& frame) override
    {
        const bool hasNewTarget = frame.target != movedKey.target;
        if (hasNewTarget && movedKey.target)
            Stop(); // puts the previous target back
        if (!property.TryBind(frame.target))
            return;
        if (hasNewTarget && (track.resets || track.adds))
            BeginMoving(frame.target);

        time = static_cast<float>(frame.time);
        // A covered item moves when it reappears. But if code shows a single moment (duration 0), it moves at once.
        const QQuickItem* const item = frame.duration > 0 ? ItemOf(frame.target) : nullptr;
        if (!item || !IsCovered(*item))
            Show();
        else if (!reappearance)
            reappearance = QObject::connect(item, &QQuickItem::visibleChanged, [this] { Show(); });
    }

    void Stop() override
    {
        const bool wasWaiting = StopWaiting();
        if (track.adds)
            SetAdded(0);
        else if (track.resets)
            Reset();
        else if (wasWaiting)
            Show(); // The item was covered and still has to move.
    }

private:
    void Show()
    {
        StopWaiting();
        if (!track.HasNumbers())
            return property.Write(track.ValueAt(time));

        const double value = track.curves.front().At(time);
        if (!moved)
            property.Write(value);
        else if (track.adds)
            SetAdded(value - moved->originalValue.toDouble());
        else
            Set(value);
    }

    bool StopWaiting() { return reappearance && QObject::disconnect(std::exchange(reappearance, {})); }

    void Set(double value)
    {
        moved->value = value;
        property.Write(value + moved->added); // keeps what other tracks have added
    }

    void SetAdded(double newAdded)
    {
        if (!moved)
            return;

        // Other tracks may also add to this property. Only the part of this track changes.
        moved->added += newAdded - added;
        added = newAdded;
        property.Write(moved->value + moved->added);
    }

    void Reset()
    {
        if (moved && track.HasNumbers())
            Set(track.firstValue.toDouble());
        else
            property.Write(track.firstValue);
    }

    // All mixers that move the same property share one MovedProperty.
    void BeginMoving(QObject* target)
    {
        EndMoving();
        movedKey = {.target = target, .property = track.property};
        const auto entry =
            MovedProperties().try_emplace(movedKey, MovedProperty{.originalValue = property.OriginalValue()}).first;
        moved = &entry->second;
        ++moved->movers;
        // The first value is stored only once, because an interrupted run may leave another value behind.
        if (track.firstTarget != target)
        {
            track.firstTarget = target;
            track.firstValue = moved->originalValue;
        }
    }

    void EndMoving()
    {
        if (!moved)
            return;

        --moved->movers;
        if (moved->movers == 0)
            MovedProperties().erase(movedKey);
        moved = nullptr;
        movedKey = {};
    }

    PropertyTrack& track;
    TargetProperty property;
    PropertyKey movedKey; // the property that this mixer moves; only set if the track resets or adds
    MovedProperty* moved = nullptr;
    double added = 0; // how much this mixer has added so far
    float time = 0;
    // Items that are covered by a page are not moved, because the whole window would be drawn again. They catch up when
    // they become visible.
    QMetaObject::Connection reappearance;
};

double PropertyTrack::Duration() const
{
    return curves.empty() || curves[0].Keys().empty() ? 0 : curves[0].Keys().back().time;
}

std::unique_ptr<Mixer> PropertyTrack::MakeMixer(Director&)
{
    if (curves.empty() || curves[0].Keys().empty())
        return nullptr; // The track does nothing.
    return std::make_unique<PropertyMixer>(*this);
}

std::string PropertyTrack::Fault() const
{
    return adds && curves.size() > 1 ? property.toStdString() + " is not a number, so a track cannot add to it."
                                     : std::string();
}

void PropertyTrack::SetKeys(const QVariantList& newKeys)
{
    keys = newKeys;
    curves = ReadCurves(keys);
    if (curves.empty())
        qmlWarning(this) << "These keys do not describe a curve.";
}

QVariant PropertyTrack::ValueAt(float time) const
{
    const auto component = [&](size_t index) { return curves[index].At(time); };
    const bool isVector = curves.size() == 3; // A colour has four components.
    if (isVector)
        return QVector3D(component(0), component(1), component(2));
    const auto limited = [&](size_t index) { return std::clamp(component(index), 0.0f, 1.0f); };
    return QColor::fromRgbF(limited(0), limited(1), limited(2), limited(3));
}

}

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

std::vector<float> PartsOf(const QVariant& value)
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

// Returns a curve for each component of the values. Empty if the values are invalid, or mix numbers, colours and
// vectors.
std::vector<Curve> ReadCurves(const QVariantList& keys)
{
    if (const std::optional<Curve> curve = ReadCurve(keys))
        return {*curve};

    if (keys.size() % 2 != 0)
        return {};

    std::vector<std::vector<Curve::Key>> points;
    for (int i = 0; i < keys.size(); i += 2)
    {
        bool hasTime = false;
        const float time = keys[i].toFloat(&hasTime);
        const std::vector<float> parts = PartsOf(keys[i + 1]);
        if (i == 0)
            points.resize(parts.size());
        if (!hasTime || parts.empty() || parts.size() != points.size())
            return {};
        for (size_t part = 0; part < parts.size(); ++part)
            points[part].push_back({time, parts[part]});
    }
    std::vector<Curve> curves;
    for (std::vector<Curve::Key>& part : points)
        curves.push_back(Curve::Smooth(std::move(part)));
    return curves;
}

// A property that running timelines move and will restore. Two timelines may move the same property, for example if a
// champion is hit while it leaps.
struct Moved
{
    QVariant before;
    int movers = 0;
    double value = before.toDouble(); // without `added`
    double added = 0;
};

struct MovedKey
{
    const QObject* target = nullptr;
    QString property;

    friend std::weak_ordering operator<=>(const MovedKey&, const MovedKey&) = default;
};

std::map<MovedKey, Moved>& AllMoved()
{
    static std::map<MovedKey, Moved> all;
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
    const QQuickItem* whole = &item;
    while (whole->parentItem() && whole->parentItem() != stage)
        whole = whole->parentItem();
    return !whole->isVisible();
}

}

class PropertyMixer : public Mixer
{
public:
    explicit PropertyMixer(PropertyTrack& track) : track(track), property(track.property) {}
    ~PropertyMixer() override
    {
        StopWaiting();
        LetGo();
    }

    void Evaluate(const TrackFrame& frame) override
    {
        if (moved.target && moved.target != frame.target)
            Stop(); // puts the previous target back
        if (!property.TryBind(frame.target))
            return;
        if ((track.resets || track.adds) && moved.target != frame.target)
            TakeOver(frame.target);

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
        else if (track.resets && state && track.HasNumbers())
            Set(track.firstValue.toDouble()); // Keeps what other tracks have added.
        else if (track.resets)
            property.Write(track.firstValue);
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
        if (!state)
            return property.Write(value);
        if (track.adds)
            SetAdded(value - state->before.toDouble());
        else
            Set(value);
    }

    bool StopWaiting() { return reappearance && QObject::disconnect(std::exchange(reappearance, {})); }

    void Set(double value)
    {
        state->value = value;
        property.Write(value + state->added);
    }

    void SetAdded(double distance)
    {
        if (!state)
            return;

        // Other tracks may also add to this property. Only the part of this track changes.
        state->added += distance - added;
        added = distance;
        property.Write(state->value + state->added);
    }

    void TakeOver(QObject* target)
    {
        LetGo();
        moved = {target, track.property};
        state = &AllMoved().try_emplace(moved, Moved{property.OriginalValue()}).first->second;
        ++state->movers;
        // The first value is stored only once, because an interrupted run may leave another value behind.
        if (track.firstTarget != target)
        {
            track.firstTarget = target;
            track.firstValue = state->before;
        }
    }

    void LetGo()
    {
        if (state)
        {
            --state->movers;
            if (state->movers == 0)
                AllMoved().erase(moved);
        }
        state = nullptr;
        moved = {};
    }

    PropertyTrack& track;
    TargetProperty property;
    MovedKey moved; // the property that this mixer moves; only set if the track resets or adds
    Moved* state = nullptr;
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
        return nullptr;
    return std::make_unique<PropertyMixer>(*this);
}

std::string PropertyTrack::Fault() const
{
    return adds && curves.size() > 1 ? property.toStdString() + " is not a number, so a track cannot add to it."
                                     : std::string();
}

void PropertyTrack::SetKeys(const QVariantList& changed)
{
    keys = changed;
    curves = ReadCurves(keys);
    if (curves.empty())
        qmlWarning(this) << "These keys do not describe a curve.";
}

QVariant PropertyTrack::ValueAt(float time) const
{
    const auto part = [&](size_t i) { return curves[i].At(time); };
    if (curves.size() == 3)
        return QVector3D(part(0), part(1), part(2));
    const auto limited = [&](size_t i) { return std::clamp(part(i), 0.0f, 1.0f); };
    return QColor::fromRgbF(limited(0), limited(1), limited(2), limited(3));
}

}

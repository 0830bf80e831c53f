#pragma once

#include "Base/Event.h"
#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.ProfilerStats/ProfilerRecorder.h"

#include <QtQml/QQmlListProperty>

#include <optional>

namespace Tovrask::ProfilerStats
{

// The colour of numbers that are at least `min` and less than `max`.
class ProfilerStatStyle : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QColor color MEMBER color)
    Q_PROPERTY(double min MEMBER min)
    Q_PROPERTY(double max MEMBER max)

public:
    QColor color;
    double min = 0;
    double max = 0;
};

// A line of the overlay. Shows the average of a counter over some frames. The minimum and maximum only include the
// frames in which the line is refreshed.
class ProfilerStat : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Category category MEMBER category)
    Q_PROPERTY(QString statName MEMBER statName REQUIRED)
    Q_PROPERTY(int averagePerFrameCount MEMBER averagePerFrameCount) // -1: the average since the line was activated
    Q_PROPERTY(int capacity MEMBER capacity)                         // number of frames whose values are kept
    Q_PROPERTY(bool showMinMaxValues MEMBER showMinMaxValues)
    Q_PROPERTY(int valueDenominator MEMBER valueDenominator)
    // If not -1, the line shows this number divided by the value, for example 1000 / ms.
    Q_PROPERTY(int valueNominator MEMBER valueNominator)
    Q_PROPERTY(bool hasDecimalPlaces MEMBER hasDecimalPlaces)
    Q_PROPERTY(bool useNumberPool MEMBER useNumberPool) // shows numbers up to 1,000,000 as short texts, such as "1.5K"
    Q_PROPERTY(QColor defaultColor MEMBER defaultColor)
    Q_PROPERTY(QQmlListProperty<Tovrask::ProfilerStats::ProfilerStatStyle> limitationStyles READ LimitationStyles)

public:
    enum Category
    {
        Internal,
        Render,
        Memory
    };
    Q_ENUM(Category)

    using SceneObject::SceneObject;

    void AddFrame(double value); // the counter's value in one frame

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    QQmlListProperty<ProfilerStatStyle> LimitationStyles() { return {this, &limitationStyles}; }
    void Step(const Host::Frame& frame);
    double GetModifiedValue(double raw) const;
    void RefreshLabels(double value);
    void Show(Host::TextComponent& label, double value) const;
    std::string GetText(double value) const;
    QColor GetLimitationColor(double number) const;

    static constexpr int NoNominator = -1;     // The line shows the value itself.
    static constexpr int SinceActivation = -1; // The average includes all frames since the line was activated.

    Category category = Internal;
    QString statName;
    int averagePerFrameCount = 1;
    int capacity = 1;
    bool showMinMaxValues = false;
    int valueDenominator = 1;
    int valueNominator = NoNominator;
    bool hasDecimalPlaces = false;
    bool useNumberPool = true;
    QColor defaultColor = Qt::white;
    QList<ProfilerStatStyle*> limitationStyles;
    HOST_PART(TextComponent, valueLabel)
    OPTIONAL_HOST_PART(TextComponent, minLabelValue)
    OPTIONAL_HOST_PART(TextComponent, maxLabelValue)
    OPTIONAL_HOST_PART(SceneObject, minMaxGroup)

    std::optional<ProfilerRecorder> recorder;
    Subscription frames;
    int currentFrame = 0;
    double currentStatSum = 0;
    double totalSum = 0;
    double totalRecordedFrames = 0;
    double recordedMinimum = 0;
    double recordedMaximum = 0;
};

}

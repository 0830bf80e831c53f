#pragma once

#include "Host.Qt/Timelines/Track.h"
#include "Host/Curve.h"

#include <QtCore/QVariantList>

#include <vector>

namespace Host
{

// Moves one property of its target along a curve, also before the first key and after the last one:
//   PropertyTrack { target: hand; property: "rotation"; keys: [0, 0, 0.1, -30, 0.4, 0] }
// The keys are a curve (Curves.h), or times with colours or vectors: [0, "red", 1, "#00ff0000"]
class PropertyTrack : public Host::Track
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString property MEMBER property)
    Q_PROPERTY(QVariantList keys READ Keys WRITE SetKeys)
    Q_PROPERTY(bool resets MEMBER resets) // restores the property's first value when the director stops
    // Adds only the difference between the curve and the property's value at rest. Other tracks that reset or add may
    // move the same property at the same time.
    Q_PROPERTY(bool adds MEMBER adds)

public:
    bool resets = false;
    bool adds = false;

    const QString& Property() const { return property; }
    double Duration() const override;
    std::unique_ptr<Mixer> MakeMixer(Director& director) override;
    std::string Fault() const override;

private:
    const QVariantList& Keys() const { return keys; }
    void SetKeys(const QVariantList& newKeys);
    bool HasNumbers() const { return curves.size() == 1; } // false for colours and vectors
    QVariant ValueAt(float time) const;                    // a colour or a vector

    friend class PropertyMixer;

    QString property;
    QVariantList keys;
    std::vector<Curve> curves; // one for a number, four for a colour, three for a vector
    QPointer<QObject> firstTarget;
    QVariant firstValue; // the value before any run; an interrupted run must not change it
};

}

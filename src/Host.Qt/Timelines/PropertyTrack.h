#pragma once

#include "Host.Qt/Timelines/Track.h"
#include "Host/Curve.h"

#include <QtCore/QVariantList>

#include <vector>

namespace Host
{

// Moves one property of its target along a curve, before the first and after the last key too:
//   PropertyTrack { target: hand; property: "rotation"; keys: [0, 0, 0.1, -30, 0.4, 0] }
// The keys are a curve (Curves.h), or times and colours or vectors: [0, "red", 1, "#00ff0000"]
class PropertyTrack : public Host::Track
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString property MEMBER property)
    Q_PROPERTY(QVariantList keys READ Keys WRITE SetKeys)
    Q_PROPERTY(bool resets MEMBER resets) // When the director stops, the property gets back what it had at first.
    // Only its distance from what the property is at rest counts, and adds up with what others do that reset or add.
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
    void SetKeys(const QVariantList& changed);
    QVariant ValueAt(float time) const;

    friend class PropertyMixer;

    QString property;
    QVariantList keys;
    std::vector<Curve> curves; // one for a number, four for a colour, three for a vector
    QPointer<QObject> firstTarget;
    QVariant firstValue; // before any run: one that was interrupted must not count
};

}

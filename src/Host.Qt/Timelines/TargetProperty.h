#pragma once

#include <QtCore/QMetaProperty>
#include <QtCore/QPointer>
#include <QtCore/QVariant>

namespace Host
{

// The property that a track changes on its current target. Without a target, Write and Revert do nothing.
class TargetProperty
{
public:
    explicit TargetProperty(QString name) : name(std::move(name)) {}

    // Returns false if the target is null. Throws if the target lacks the property.
    bool TryBind(QObject* newTarget);

    void Write(double value); // as fast as possible, because figures have hundreds of such tracks
    void Write(const QVariant& value);

    const QVariant& OriginalValue() const { return original; } // the value when the target was bound
    void Revert() { Write(original); }

private:
    const QString name;
    QPointer<QObject> target;
    QMetaProperty property;
    QVariant original;
    bool isDouble = false;
};

}

#pragma once

#include <QtCore/QMetaProperty>
#include <QtCore/QPointer>
#include <QtCore/QVariant>

namespace Host
{

// A property of whatever a track's target is in this frame. Without a target it does nothing.
class TargetProperty
{
public:
    explicit TargetProperty(QString name) : name(std::move(name)) {}

    bool Take(QObject* target); // Throws when it has no such property. Answers whether there is a target.

    void Write(double value); // without detours: figures have hundreds of such tracks
    void Write(const QVariant& value);

    const QVariant& OriginalValue() const { return original; } // when the target was taken
    void Revert() { Write(original); }

private:
    const QString name;
    QPointer<QObject> target;
    QMetaProperty property;
    QVariant original;
    bool isDouble = false;
};

}

#include "Host.Qt/Timelines/TargetProperty.h"

#include "Base/Errors.h"

namespace Host
{

bool TargetProperty::TryBind(QObject* newTarget)
{
    if (target == newTarget)
        return target != nullptr;

    target = newTarget;
    if (!target)
        return false;

    const QMetaObject& type = *target->metaObject();
    property = type.property(type.indexOfProperty(name.toUtf8()));
    if (!property.isWritable()) // The director reports this error and leaves the track out.
        throw Base::ArgumentException(
            std::string(type.className()) + " has no property " + name.toStdString() + " that can be set.");
    isDouble = property.metaType().id() == QMetaType::Double;
    original = property.read(target);
    return true;
}

void TargetProperty::Write(double value)
{
    if (!isDouble || !target)
        return Write(QVariant(value));

    // This is how QMetaProperty::write sets a value, but without the detour through a QVariant.
    int status = -1;
    int flags = 0;
    void* arguments[] = {&value, nullptr, &status, &flags};
    QMetaObject::metacall(target, QMetaObject::WriteProperty, property.propertyIndex(), arguments);
}

void TargetProperty::Write(const QVariant& value)
{
    if (target)
        property.write(target, value);
}

}

// What moc must know of Qt's headers, which it does not read: see moc.sh.
#include <qqmlintegration.h>
#include <qqmlregistration.h>

class QQuickItem : public QObject
{
    Q_OBJECT
};

class QQmlComponent : public QObject
{
    Q_OBJECT
};

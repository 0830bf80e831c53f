// The parts of Qt's headers that moc needs. moc does not read the headers themselves: see moc.sh.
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

#pragma once

#include "Host/Bundles/IBundle.h"

#include <QtCore/QString>
#include <QtQml/QQmlEngine>

#include <map>

class QQmlComponent;
class QQuickItem;

namespace Host
{

class SceneObject;

// A file made by Qt's resource compiler. It appears below ":/<sum of its content>", so that nothing that was kept from
// an older one is mistaken for it.
class Bundle final : public IBundle
{
public:
    Bundle(QQmlEngine& engine, const std::string& file);
    ~Bundle() override;

    // Where Qt finds a file of any open bundle. Throws IoException when none has it.
    static QString Find(const QString& path);

    bool Contains(std::string_view path) const override;
    std::string Read(std::string_view path) const override;
    ISceneObject& Create(std::string_view path, ISceneObject* parent) override;

    // LoadView of a template by its path.
    template<class T>
    T& Load(std::string_view path, QQuickItem& parent)
    {
        return static_cast<T&>(Load(path, parent, T::staticMetaObject));
    }

private:
    SceneObject& Load(std::string_view path, QQuickItem& parent, const QMetaObject& type);
    QString FullPath(std::string_view path) const;

    QQmlEngine& engine;
    QString file;
    QString root;                                                                 // "/<sum>"
    std::map<std::string, std::unique_ptr<QQmlComponent>, std::less<>> templates; // by path, when first used
};

class Bundles final : public IBundles
{
public:
    Bundles();

    std::unique_ptr<IBundle> Open(const std::string& file) override { return std::make_unique<Bundle>(engine, file); }
    QQmlEngine& Engine() { return engine; }

private:
    QQmlEngine engine;
};

}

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

// A file made by Qt's resource compiler. Qt keeps compiled templates on the disk and trusts them as long as the time
// stamps in the bundle are the same, so whoever makes bundles must let the stamps change with the content.
class Bundle final : public IBundle
{
public:
    Bundle(QQmlEngine& engine, const std::string& file);
    ~Bundle() override;

    // Where Qt finds a file of any open bundle. Throws IoException when none has had it.
    static QString Find(const QString& path);

    bool Contains(std::string_view path) const override;
    std::string Read(std::string_view path) const override;
    ISceneObject& Create(std::string_view path, ISceneObject* parent) override;
    bool Prepare(std::string_view path) override;

    // LoadView of a template by its path.
    template<class T>
    T& Load(std::string_view path, QQuickItem& parent)
    {
        return static_cast<T&>(Load(path, parent, T::staticMetaObject));
    }

private:
    SceneObject& Load(std::string_view path, QQuickItem& parent, const QMetaObject& type);
    bool HasTemplates() const;
    void ForgetTemplates();

    QQmlEngine& engine;
    QString file;
    QString root;                                                                 // where its files alone appear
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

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

// A file made by Qt's resource compiler. The game turns off Qt's disk cache, but other programs may use it. This cache
// keeps compiled templates as long as the time stamps in the bundle stay the same. So the time stamps must change with
// the bundle's content.
class Bundle final : public IBundle
{
public:
    Bundle(QQmlEngine& engine, const std::string& file);
    ~Bundle() override;

    // Returns the path under which Qt finds a file of any open bundle. Throws IoException if no open bundle has the
    // file. A file of a closed bundle may still be found.
    static QString Find(const QString& path);

    bool Contains(std::string_view path) const override;
    std::string Read(std::string_view path) const override;
    ISceneObject& Create(std::string_view path, ISceneObject* parent) override;
    bool Prepare(std::string_view path) override;

    // Does the same as LoadView, for the path of a template.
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
    QString root; // folder that contains only the files of this bundle
    std::map<std::string, std::unique_ptr<QQmlComponent>, std::less<>> templates; // by path; created at the first use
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

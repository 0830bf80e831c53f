#include "Host.Qt/Bundles/Bundles.h"

#include "Host.Qt/Bundles/LoadView.h"
#include "Host.Qt/Scene/Stage.h"
#include "Host.Qt/Text/Markup.h"
#include "Host/Files.h"

#include <QtCore/QCryptographicHash>
#include <QtCore/QFile>
#include <QtCore/QResource>
#include <QtQml/QQmlComponent>

namespace Host
{

namespace
{

QStringList roots; // of the open bundles

QString SumOf(const QString& path)
{
    QFile file(path);
    QCryptographicHash sum(QCryptographicHash::Sha1);
    if (!file.open(QIODevice::ReadOnly) || !sum.addData(&file))
        throw Base::IoException(
            "Cannot open the bundle " + path.toStdString() + ": " + file.errorString().toStdString());
    return QString::fromLatin1(sum.result().toHex());
}

}

Bundle::Bundle(QQmlEngine& engine, const std::string& path)
    : engine(engine), file(QString::fromStdString(path)), root("/" + SumOf(file))
{
    if (!QResource::registerResource(file, root))
        throw Base::IoException("The file " + path + " is no bundle.");
    roots << ":" + root;
}

// In this order, or parts of the templates stay in memory and can still be loaded.
Bundle::~Bundle()
{
    templates.clear();
    QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
    engine.trimComponentCache();
    QResource::unregisterResource(file, root);
    roots.removeOne(":" + root);
}

QString Bundle::Find(const QString& path)
{
    for (const QString& root : roots)
    {
        const QString full = root + "/" + path;
        if (QFile::exists(full))
            return full;
    }
    throw Base::IoException("No open bundle has " + path.toStdString() + ".");
}

QString Bundle::FullPath(std::string_view path) const
{
    return ":" + root + "/" + QString::fromUtf8(path.data(), path.size());
}

bool Bundle::Contains(std::string_view path) const { return QFile::exists(FullPath(path)); }

std::string Bundle::Read(std::string_view path) const
{
    QFile content(FullPath(path));
    if (!content.open(QIODevice::ReadOnly))
        throw FileNotFoundException(std::string(path) + " is not in the bundle " + file.toStdString() + ".");
    return content.readAll().toStdString();
}

ISceneObject& Bundle::Create(std::string_view path, ISceneObject* parent)
{
    auto* item = dynamic_cast<QQuickItem*>(parent);
    return Load(path, item ? *item : Stage::Current().Root(), SceneObject::staticMetaObject);
}

SceneObject& Bundle::Load(std::string_view path, QQuickItem& parent, const QMetaObject& type)
{
    auto found = templates.find(path);
    if (found == templates.end())
    {
        auto component = std::make_unique<QQmlComponent>(&engine, QUrl("qrc" + FullPath(path)));
        found = templates.emplace(path, std::move(component)).first;
    }
    return LoadView(*found->second, parent, type);
}

Bundles::Bundles()
{
    ReportFaults(engine);
    engine.addImageProvider(SpriteProvider::Name, new SpriteProvider);

    // Else a template that does not import it loses its colours without a word.
    QQmlComponent(&engine).setData("import QtQuick\nItem {}", QUrl("first.qml"));
}

}

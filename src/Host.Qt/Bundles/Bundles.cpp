#include "Host.Qt/Bundles/Bundles.h"

#include "Host.Qt/Bundles/LoadView.h"
#include "Host.Qt/Bundles/SpareViews.h"
#include "Host.Qt/Bundles/ViewInMaking.h"
#include "Host.Qt/Scene/Remains.h"
#include "Host.Qt/Scene/Stage.h"
#include "Host.Qt/Timelines/Curves.h"
#include "Host/Files.h"

#include <QtCore/QDateTime>
#include <QtCore/QDirIterator>
#include <QtCore/QFile>
#include <QtCore/QFileInfo>
#include <QtCore/QResource>
#include <QtQml/QQmlComponent>

namespace Host
{

namespace
{

// All open bundles share one tree of files, so that templates find the drawings and components of other bundles.
int openBundles = 0;
size_t treeName = 0;
QSet<QString> foundFiles; // a cache, because Qt takes long to find a file

// Templates have many short bindings. Compiling them to machine code takes longer than it saves, and it happens
// whenever a screen opens. Qt reads this variable when it creates its first engine.
[[maybe_unused]] const bool isInterpreted = qputenv("QV4_FORCE_INTERPRETER", "1");

// Qt may still have templates of closed bundles in its cache, so a tree with different content needs a different name.
// If the same bundle is opened again, the name must stay the same. Otherwise the cache would grow, because Qt never
// frees what it has cached for a name.
size_t NameOfTree(const QFileInfo& firstBundle)
{
    const qint64 changeTime = firstBundle.lastModified().toMSecsSinceEpoch();
    return qHashMulti(/*seed=*/0, firstBundle.absoluteFilePath(), firstBundle.size(), changeTime);
}

QString SharedRoot() { return "/content" + QString::number(treeName); }

QString FullPath(const QString& root, std::string_view path) { return ":" + root + "/" + QString::fromUtf8(path); }

}

QUrl UrlOfTemplate(std::string_view path) { return "qrc" + FullPath(SharedRoot(), path); }

Bundle::Bundle(QQmlEngine& engine, const std::string& path)
    : engine(engine), file(QString::fromStdString(path)), root("/bundles/" + QFileInfo(file).completeBaseName())
{
    if (openBundles == 0) // All open bundles share one tree, and the first bundle gives the tree its name.
        treeName = NameOfTree(QFileInfo(file));
    if (!QResource::registerResource(file, root) || !QResource::registerResource(file, SharedRoot()))
        throw Base::IoException("Cannot open the bundle " + path + ": it is missing or damaged.");
    ++openBundles;
}

Bundle::~Bundle()
{
    // Bundles of sounds skip this step. They are often closed, and the step also deletes spare views of other bundles.
    if (HasTemplates())
        ForgetTemplates();
    QResource::unregisterResource(file, SharedRoot());
    QResource::unregisterResource(file, root);
    --openBundles;
    // Until all bundles are closed, the set may contain files of closed ones. Opening such a file fails anyway.
    if (openBundles == 0)
        foundFiles.clear();
}

bool Bundle::HasTemplates() const
{
    return QDirIterator(":" + root, {"*.qml"}, QDir::Files, QDirIterator::Subdirectories).hasNext();
}

// The last step only frees templates that no object uses. So spare views, and objects that have left the scene,
// are deleted first. In another order, parts of the templates would stay in memory and could still be loaded.
void Bundle::ForgetTemplates()
{
    SpareViews::Current().Clear();
    Remains::DeleteAll();
    templates.clear();
    QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
    engine.trimComponentCache();
}

QString Bundle::Find(const QString& path)
{
    const QString full = ":" + SharedRoot() + "/" + path;
    if (!foundFiles.contains(full)) // Qt takes long to find a file, so found files are remembered.
    {
        if (!QFile::exists(full))
            throw Base::IoException("No open bundle has " + path.toStdString() + ".");
        foundFiles.insert(full);
    }
    return full;
}

bool Bundle::Contains(std::string_view path) const { return QFile::exists(FullPath(root, path)); }

std::string Bundle::Read(std::string_view path) const
{
    QFile content(FullPath(root, path));
    if (!content.open(QIODevice::ReadOnly))
        throw FileNotFoundException(std::string(path) + " is not in the bundle " + file.toStdString() + ".");

    // The file is read directly into the result, because music is too large to be copied twice. This cannot fail,
    // because the open file is in memory.
    std::string bytes(static_cast<size_t>(content.size()), '\0');
    content.read(bytes.data(), content.size());
    return bytes;
}

ISceneObject& Bundle::Create(std::string_view path, ISceneObject* parent)
{
    auto* item = dynamic_cast<QQuickItem*>(parent);
    return Load(path, item ? *item : Stage::Current().Root(), SceneObject::staticMetaObject);
}

bool Bundle::Prepare(std::string_view path)
{
    std::unique_ptr<QQmlComponent>& component = templates[std::string(path)];
    if (!component)
        component = std::make_unique<QQmlComponent>(&engine, UrlOfTemplate(path), QQmlComponent::Asynchronous);
    return !component->isLoading(); // false until the template is compiled
}

SceneObject& Bundle::Load(std::string_view path, QQuickItem& parent, const QMetaObject& type)
{
    if (SceneObject* spare = SpareViews::Current().TryTake(path, parent, type))
        return *spare;

    std::unique_ptr<QQmlComponent>& component = templates[std::string(path)];
    // The view is needed now. So if Prepare has not finished the template, the template is loaded here, without a
    // thread.
    if (!component || component->isLoading())
        component = std::make_unique<QQmlComponent>(&engine, UrlOfTemplate(path));
    return LoadView(*component, parent, type);
}

Bundles::Bundles()
{
    new SpareViews(engine); // The engine deletes this object, which SpareViews::Current() returns.
    ReportFaults(engine);
    LetTemplatesWriteCurves();

    // Without this, a template that does not import QtQuick loses its colours, without any message.
    QQmlComponent(&engine).setData("import QtQuick\nItem {}", QUrl("first.qml"));
}

}

#pragma once

#include "Base/MainLoop.h"
#include "Base/Task.h"

#include <QtCore/QDeadlineTimer>
#include <QtQml/QQmlIncubationController>

#include <map>

class QQmlComponent;
class QQuickItem;

namespace Host
{

class SceneObject;
class ViewInMaking;

// To make all views of a screen at once would freeze the game. So they are made while it loads, a few milliseconds in
// each frame, and wait outside the scene, where none of their hooks runs. Bundles hand them out in place of new ones.
class SpareViews : public QObject, public Base::TaskOwner, private QQmlIncubationController
{
public:
    using Counts = std::map<std::string, int, std::less<>>; // by the paths of templates

    explicit SpareViews(QQmlEngine& engine); // It ends with the engine.
    ~SpareViews() override;

    static SpareViews& Current(); // Throws when there are none.

    // Ends when so many copies wait, each with the cells that its components made before; the first time as many as the
    // template says with `property int firstCells`. Faulty templates are left out: whoever asks for a copy learns of
    // the fault.
    Base::Task<> MakeAsync(Counts counts);

    // The same, but half a second later and slowly: for a screen that will come back.
    void MakeInQuiet(Counts counts);

    // Notes what is asked for in the rest of this frame, and cells for a little longer. NeededFor then knows the most
    // that the occasion ever took.
    void Watch(const std::string& occasion);
    Counts NeededFor(const std::string& occasion) { return needs[occasion]; }

    SceneObject* TryTake(std::string_view path, QQuickItem& parent, const QMetaObject& type);
    SceneObject* TryTake(QQmlComponent& component, QQuickItem& parent, const QMetaObject& type);
    void Clear();

private:
    using Stock = std::vector<std::unique_ptr<ViewInMaking>>; // Only the last may be unfinished.

    Base::Task<> MakeInQuietAsync(Counts counts);

    // False: the time is up.
    bool WorkOn(const std::string& path, int count, QDeadlineTimer deadline);
    bool Fill(Stock& stock, QQmlComponent& component, int count, QDeadlineTimer deadline);
    bool FillCells(const ViewInMaking& view, QDeadlineTimer deadline);

    Stock& CellsOf(QQmlComponent& component);
    static SceneObject* TakeFrom(Stock& stock, QQuickItem& parent, const QMetaObject& type);

    bool mustWork = false; // A slow device may find each time used up before it begins, and would never end.
    std::map<std::string, Stock, std::less<>> stocks;
    std::map<const QObject*, Stock> cells; // by the component that makes them
    std::map<QString, int> cellsNeeded;    // by its place in the templates
    std::map<const QObject*, int> cellsAskedFor;
    std::map<std::string, Counts> needs; // by occasion
    Counts* watched = nullptr;
    Counts askedFor;
    Base::Timer watching;
    bool watchesCells = false;
    Base::Timer watchingCells;
};

}

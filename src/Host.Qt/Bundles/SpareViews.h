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

// Creating all views of a screen at once would freeze the game. So this class creates them while the screen loads, for
// a few milliseconds in each frame. They wait outside the scene, where none of their hooks runs, and bundles return
// them instead of new views.
class SpareViews : public QObject, public Base::TaskOwner, private QQmlIncubationController
{
public:
    using Counts = std::map<std::string, int, std::less<>>; // number of copies, by the path of their template

    explicit SpareViews(QQmlEngine& engine); // The engine destroys this object.
    ~SpareViews() override;

    static SpareViews& Current(); // Throws if no SpareViews object exists.

    // Makes copies of each template until the given number of copies is ready. Faulty templates are skipped, and their
    // faults are reported when a copy is requested.
    // Each copy also gets cells, such as the rows of a list. Their number is the number that earlier copies have
    // needed. For the first copy, the template sets this number with `property int firstCells`.
    Base::Task<> MakeAsync(Counts counts);

    // Does the same as MakeAsync, but starts half a second later and works slowly. This is for a screen that will be
    // shown again.
    void MakeInQuiet(Counts counts);

    // Counts how many copies of each template are requested in the rest of this frame. Cells, such as the rows of a
    // list, are counted for half a second. `occasion` is, for example, the id of a screen. NeededFor returns the
    // highest number of copies that was ever counted for each template on this occasion.
    void Watch(const std::string& occasion);
    Counts NeededFor(const std::string& occasion) { return needs[occasion]; }

    SceneObject* TryTake(std::string_view path, QQuickItem& parent, const QMetaObject& type);
    SceneObject* TryTake(QQmlComponent& component, QQuickItem& parent, const QMetaObject& type);
    void Clear();

private:
    using Stock = std::vector<std::unique_ptr<ViewInMaking>>; // Only the last view may be unfinished.

    struct WorkTime;

    Base::Task<> MakeInQuietAsync(Counts counts);

    // These functions return false if the time is up.
    bool WorkOn(const std::string& path, int count, QDeadlineTimer deadline);
    bool Fill(Stock& stock, QQmlComponent& component, int count, WorkTime& time);
    bool FillCells(const ViewInMaking& view, WorkTime& time);

    int NeededCells(const QQmlComponent& component) const;
    Stock& CellsOf(QQmlComponent& component);
    static SceneObject* TakeFrom(Stock& stock, QQuickItem& parent, const QMetaObject& type);

    std::map<std::string, Stock, std::less<>> stocks;
    std::map<const QObject*, Stock> cells; // by the component that makes them
    std::map<QString, int> mostCells; // the most cells that a copy of a view has needed; the key is PlaceOf(component)
    std::map<const QObject*, int> requestedCells;
    std::map<std::string, Counts> needs; // by occasion
    Counts* watchedNeeds = nullptr;      // null while no views are counted
    Counts requestedViews;
    Base::Timer endOfWatch;
    bool watchesCells = false;
    Base::Timer endOfCellWatch;
};

}

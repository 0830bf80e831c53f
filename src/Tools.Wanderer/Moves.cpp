#include "Tools.Wanderer/Moves.h"

#include "Base/Format.h"
#include "Host.Qt/Input/IDragHandler.h"
#include "Host.Qt/Scrolling/ScrollArea.h"
#include "Host.Qt/Testing/Reach.h"
#include "Host.Qt/Testing/TestStage.h"
#include "Tools.Wanderer/Chance.h"
#include "Tools.Wanderer/Items.h"

#include <QtGui/QInputMethodEvent>
#include <QtQuick/QQuickWindow>

#include <map>

namespace Wandering
{

using Base::Format;
using Host::Testing::Reach;
using Host::Testing::RectangleOf;
using Host::Testing::TestStage;

namespace
{

constexpr double WaitSeconds = 20;
constexpr double HoldSeconds = 1;
constexpr int ButtonsBetweenHolds = 10; // On average, one of so many buttons can also be held.
constexpr int DragFrames = 4;
constexpr double DragFrameSeconds = 0.04;
constexpr int DragVariety = 5;
constexpr double CardAppeal = 0.5; // appeal of dragging something out of a list
constexpr int Bands = 4;           // horizontal bands of the stage; a drag into another band is another move
// An item that fills more than this share of the stage is touched at a random point, not in its centre.
constexpr double LargeShare = 0.15;
constexpr int LongestQuote = 30;      // letters of a typed text in the description of the move
constexpr const char* NoDetails = ""; // for moves whose name says everything

std::string Where(QPoint point) { return Format("{0},{1}", point.x(), point.y()); }

QString AnyName(Chance& chance)
{
    const QString ordinary[] = {"Mira", "Old Tom", "Wanderer7"};
    const QString odd[] = {"", "   ", QString(2000, 'W'), "<color=red><b>big</size>", "<sprite name=x>{0}[0]%1",
        "../\"'&?#\\", "Жанна 勇者 🐉"};
    return chance.OneIn(2) ? chance.OneOf(ordinary) : chance.OneOf(odd);
}

struct TapSeconds
{
    double thought = 0; // before the finger touches the screen
    double hold = 0;    // until the finger is lifted
};

class Finder
{
public:
    Finder(TestStage& test, Chance& chance, int finger) : test(test), chance(chance), finger(finger) {}

    std::vector<Move> FindAll()
    {
        AddAllTouches();
        ForEachShown(test.stage.Root(), std::bind_front(&Finder::TryAddTyping, this));

        // Some screens react to a touch anywhere in the window. So the wanderer may also tap a random point where no
        // item accepts touches.
        if (const QPoint point = AnyPointIn(stage); !reach.TargetAt(point))
            AddTap("tap nothing", point);
        Add("press back",
            [&test = test](const Move::Wait&)
            {
                test.ReleaseKey(Qt::Key_Back);
                return NoDetails;
            });
        Add("wait",
            [](const Move::Wait& wait)
            {
                wait(WaitSeconds);
                return NoDetails;
            });

        RateButtons();
        std::vector<Move> all;
        for (auto& [name, move] : moves)
            all.push_back(std::move(move));
        return all;
    }

private:
    struct Touchable
    {
        QQuickItem* item;
        QPoint point;
        std::string mark = {};  // ids that this item shows, but that some other items of its kind do not show
        bool isOnlyOne = false; // whether at least one of these ids is shown only by this item
    };

    void AddAllTouches()
    {
        std::map<std::string, std::vector<Touchable>> alike; // by their ids
        for (const Reach::Target& target : reach.Targets())
        {
            if (const std::optional<QPoint> point = TryFindPoint(target))
                alike[IdsOf(*target.item)].push_back({.item = target.item, .point = *point});
        }
        for (auto& [ids, touchables] : alike)
        {
            MarkDifferences(touchables);
            for (const Touchable& touchable : touchables)
                AddTouches(touchable, ids);
        }
    }

    // A large button is probably more important than a small one.
    void RateButtons()
    {
        for (const auto& [name, area] : buttonAreas)
        {
            Move& move = moves.at(name);
            move.appeal = std::max(move.appeal, area / largestButtonArea);
        }
    }

    // Marks the differences between items of the same kind. For example, only islands that can be entered show a
    // marker.
    static void MarkDifferences(std::vector<Touchable>& touchables)
    {
        if (touchables.size() < 2)
            return;

        std::vector<std::set<std::string>> shown;
        std::map<std::string, size_t> counts;
        for (const Touchable& touchable : touchables)
        {
            const std::set<std::string> ids = ShownIdsAround(*touchable.item);
            for (const std::string& id : ids)
                ++counts[id];
            shown.push_back(ids);
        }
        for (size_t i = 0; i < touchables.size(); ++i)
        {
            for (const std::string& id : shown[i])
            {
                if (counts[id] < touchables.size())
                    touchables[i].mark += " +" + id;
                if (counts[id] == 1)
                    touchables[i].isOnlyOne = true;
            }
        }
    }

    QPoint AnyPointIn(const QRectF& area)
    {
        const double x = chance.Between(area.left(), area.right());
        return QPointF(x, chance.Between(area.top(), area.bottom())).toPoint();
    }

    bool IsLarge(const QRectF& area) const
    {
        return area.width() * area.height() > LargeShare * stage.width() * stage.height();
    }

    std::optional<QPoint> TryFindPoint(const Reach::Target& target)
    {
        constexpr int Tries = 8;
        if (IsLarge(target.rectangle)) // Each point of a large item, such as a map, may do something else.
        {
            for (int i = 0; i < Tries; ++i)
            {
                const QPoint point = AnyPointIn(target.rectangle);
                if (reach.TargetAt(point) == target.item)
                    return point;
            }
        }
        // Reach also accepts a point where a touch reaches a descendant of the item.
        const std::optional<QPoint> point = reach.TryFindPoint(*target.item);
        return point && reach.TargetAt(*point) == target.item ? point : std::nullopt;
    }

    void AddTouches(const Touchable& touchable, const std::string& ids)
    {
        QQuickItem& item = *touchable.item;
        const QPoint point = touchable.point;
        auto* const list = FindAround<Host::ScrollArea>(&item);
        const auto* const dragHandler = FindAround<Host::IDragHandler>(&item);
        const bool canBeDragged = dragHandler && dragHandler != list; // A list is a drag handler that only scrolls.

        // Without a label, similar items share one move.
        const std::string label = canBeDragged ? "" : LabelFor(item, list);
        const std::string name = ids + (label.empty() ? "" : " \"" + label + "\"");
        const std::string tap = "tap " + name + touchable.mark;
        Move& tapping = AddTap(tap, point, {.thought = reach.SecondsOfThought(point)});
        tapping.appeal = touchable.isOnlyOne ? 1 : 0; // An item that differs from all similar ones is promising.
        if (!label.empty())
        {
            const double area = item.width() * item.height();
            buttonAreas[tap] = area;
            largestButtonArea = std::max(largestButtonArea, area);
        }
        if (IsAreaOfButton(item) && chance.OneIn(ButtonsBetweenHolds))
            AddTap("hold " + name, point, {.hold = HoldSeconds});

        if (list && list->LastPosition() > 0)
            AddScrolling(*list, point);
        if (canBeDragged)
        {
            const bool isCard = list != nullptr; // Players pull cards out of a list to use them.
            AddDragging(name, point, isCard ? CardAppeal : 0);
        }
    }

    // A button creates its touch area itself. So this area has no QML context, and its parent is the button.
    static bool IsAreaOfButton(const QQuickItem& item) { return !qmlContext(&item) && item.parentItem(); }

    // Returns the text of a button, or "" for other items and for rows of a list. Several buttons may come from the
    // same template, such as the answers to a question. Only their texts distinguish these buttons. `list` is null for
    // items outside of lists.
    std::string LabelFor(const QQuickItem& item, const Host::ScrollArea* list) const
    {
        if (!IsAreaOfButton(item) || item.parentItem() == list)
            return "";
        const bool isRow = list && !IsLarge(RectangleOf(item)); // A card in a list is large, a row is not.
        return isRow ? "" : LabelOf(*item.parentItem());
    }

    void AddScrolling(const Host::ScrollArea& list, QPoint point)
    {
        const QRectF area = RectangleOf(list);
        const bool isVertical = list.property("orientation").toInt() == Qt::Vertical;
        const QPoint way = (isVertical ? QPointF(0, area.height()) : QPointF(area.width(), 0)).toPoint() / 2;
        AddDrag("scroll " + IdsOf(list) + " forward", point, point - way);
        AddDrag("scroll " + IdsOf(list) + " back", point, point + way);
    }

    void AddDragging(const std::string& name, QPoint point, double appeal)
    {
        const double height = stage.height() / Bands;
        for (int band = 0; band < Bands; ++band)
        {
            Move& drag = AddDrag(Format("drag {0} into quarter {1}", name, band + 1), point,
                AnyPointIn({stage.left(), stage.top() + band * height, stage.width(), height}));
            drag.variety = DragVariety;
            drag.appeal = appeal;
        }
    }

    Move& AddTap(const std::string& name, QPoint point, const TapSeconds& seconds = {})
    {
        return Add(name,
            [&test = test, finger = finger, point, seconds](const Move::Wait& wait)
            {
                if (seconds.thought > 0)
                    wait(seconds.thought);
                test.Press(point, finger);
                wait(seconds.hold);
                test.Release(point, finger);
                return "at " + Where(point);
            });
    }

    Move& AddDrag(const std::string& name, QPoint from, QPoint to)
    {
        return Add(name,
            [&test = test, finger = finger, from, to](const Move::Wait& wait)
            {
                test.Press(from, finger);
                for (int frame = 1; frame <= DragFrames; ++frame)
                {
                    test.Move(from + (to - from) * frame / DragFrames, finger);
                    wait(DragFrameSeconds);
                }
                test.Release(to, finger);
                return "from " + Where(from) + " to " + Where(to);
            });
    }

    // Adds a move that types a name into a text field, if a finger can reach the field or the control around it.
    void TryAddTyping(QQuickItem& item)
    {
        if (!item.flags().testFlag(QQuickItem::ItemAcceptsInputMethod))
            return;
        const std::optional<QPoint> point = reach.TryFindPoint(*item.parentItem());
        if (!point)
            return;

        Add("type into " + IdsOf(item),
            [&test = test, field = &item, text = AnyName(chance)](const Move::Wait& wait)
            {
                field->forceActiveFocus();
                QMetaObject::invokeMethod(field, "selectAll");
                QInputMethodEvent typing;
                typing.setCommitString(text);
                QCoreApplication::sendEvent(field, &typing);
                wait(HoldSeconds);
                test.ReleaseKey(Qt::Key_Return);
                return '"' + text.left(LongestQuote).toStdString() + '"';
            });
    }

    // Things with the same name, such as the cells of a list, share one move. Each thing adds a way to make the move.
    Move& Add(const std::string& name, Move::Way way)
    {
        Move& move = moves[name];
        move.name = name;
        move.ways.push_back(std::move(way));
        return move;
    }

    TestStage& test;
    Chance& chance;
    const int finger;
    const Reach reach{test.stage.Root()};
    const QRectF stage = RectangleOf(test.stage.Root());
    std::map<std::string, Move> moves;         // by name
    std::map<std::string, double> buttonAreas; // areas of the buttons with a text, by the name of the move
    double largestButtonArea = 1;
};

}

std::vector<Move> FindMoves(TestStage& test, Chance& chance, int finger)
{
    return Finder(test, chance, finger).FindAll();
}

}

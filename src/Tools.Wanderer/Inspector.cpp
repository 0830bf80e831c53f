#include "Tools.Wanderer/Inspector.h"

#include "Base/Format.h"
#include "Host.Qt/Scene/Stage.h"
#include "Host.Qt/Scrolling/ScrollArea.h"
#include "Host.Qt/Testing/Reach.h"
#include "Host.Qt/Text/TextComponent.h"
#include "Tools.Wanderer/Items.h"
#include "Tovrask.Bravadon.Game/Testing/Reports.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Pooling/IPoolable.h"

namespace Wandering
{

using Base::Format;
using Host::Testing::RectangleOf;

namespace
{

constexpr double Tolerance = 2;         // points of the window
constexpr double UnnoticedScale = 0.95; // letters down to this share of the readable size are accepted

// Returns the rectangle in which the item can be seen. For an item in a list, the rectangle is larger than the visible
// part of the list, because the player can scroll.
QRectF SightOf(const QQuickItem& item)
{
    const QQuickItem* holder = item.parentItem();
    if (!holder || holder == &Host::Stage::Current().Root())
        return RectangleOf(Host::Stage::Current().Root());

    QRectF sight = SightOf(*holder);
    const auto* list = qobject_cast<const Host::ScrollArea*>(holder);
    if (list || holder->clip())
        sight &= RectangleOf(*holder);
    if (!list || sight.isEmpty())
        return sight;

    const double scale = holder->mapRectToScene({0, 0, 1, 1}).width();
    const double before = std::max(0.0, list->Position()) * scale;
    const double behind = std::max(0.0, list->LastPosition() - list->Position()) * scale;
    const bool isVertical = list->property("orientation").toInt() == Qt::Vertical;
    return isVertical ? sight.adjusted(0, -before, 0, behind) : sight.adjusted(-before, 0, behind, 0);
}

// Returns which share of the free room lies before the text.
double ShareBefore(bool isCentred, bool isAtEnd)
{
    if (isCentred)
        return 0.5;
    return isAtEnd ? 1 : 0;
}

QRectF WrittenRectangle(const Host::TextComponent& text)
{
    const QSizeF room = text.size() - text.WrittenSize();
    const Qt::Alignment alignment = text.Alignment();
    const double x = ShareBefore(alignment.testFlag(Qt::AlignHCenter), alignment.testFlag(Qt::AlignRight));
    const double y = ShareBefore(alignment.testFlag(Qt::AlignVCenter), alignment.testFlag(Qt::AlignBottom));
    return text.mapRectToScene({QPointF(x * room.width(), y * room.height()), text.WrittenSize()});
}

// Returns whether letters are cut off at an edge. The empty room above and below the letters does not count.
bool CrossesAnEdge(const Host::TextComponent& text)
{
    const QRectF written = WrittenRectangle(text);
    const double margin = std::min(written.height() / 4, 5 * Tolerance);
    const QRectF letters = written.adjusted(Tolerance, margin, -Tolerance, -margin);
    const QRectF sight = SightOf(text);
    return letters.isValid() && sight.intersects(letters) && !sight.contains(letters);
}

std::string CheckButton(Tovrask::Bravadon::Views::ButtonComponent& button)
{
    if (button.size().isEmpty() || SightOf(button).contains(RectangleOf(button).center()))
        return {};
    return Format("The button {0} cannot be scrolled into the window.", IdsOf(button));
}

}

Inspector::Inspector() : listener(std::bind_front(&Inspector::Hear, this)) {}

std::vector<std::string> Inspector::Look(QQuickItem& stage, const std::vector<const QQuickItem*>& viewsBelow)
{
    const std::set<std::string> before = std::exchange(suspicions, {});
    std::vector<std::string> faults;
    ForEachShown(stage,
        [&](QQuickItem& item)
        {
            std::string fault;
            if (auto* text = qobject_cast<Host::TextComponent*>(&item))
                fault = CheckText(*text);
            else if (auto* button = qobject_cast<Tovrask::Bravadon::Views::ButtonComponent*>(&item))
                fault = CheckButton(*button);
            const auto holdsItem = [&](const QQuickItem* view) { return view->isAncestorOf(&item); };
            if (fault.empty() || told.contains(fault) || std::ranges::any_of(viewsBelow, holdsItem))
                return;

            // Items may still be moving. So a fault only counts if the previous look has found it at the same position.
            const QPoint spot = RectangleOf(item).center().toPoint();
            const std::string suspicion = Format("{0} (at {1},{2})", fault, spot.x(), spot.y());
            if (!before.contains(suspicion))
                suspicions.insert(suspicion);
            else if (told.insert(fault).second)
                faults.push_back(suspicion + (LabelOf(item).empty() ? "" : " \"" + LabelOf(item) + "\""));
        });
    return faults;
}

std::string Inspector::CheckText(Host::TextComponent& text) const
{
    const std::string shown = text.Text();
    if (shown.empty())
        return {};
    for (const std::string& key : missingKeys)
    {
        if (shown.find(key) != shown.npos)
            return Format("The key {0} has no text.", key);
    }

    // The health bars and numbers of a battle come from object pools. They follow their figures, so they may leave the
    // window.
    const bool mayLeave = FindAround<Tovrask::Pooling::IPoolable>(&text);
    if (text.IsCutOff() || (!mayLeave && CrossesAnEdge(text)))
        return Format("The text {0} is cut off.", IdsOf(text));

    const double scale = text.mapRectToItem(&Host::Stage::Current().Root(), {0, 0, 1, 1}).width();
    const bool isWidestName = shown.find("WWW") != shown.npos; // a name that the wanderer has typed
    if (!isWidestName && text.LetterSize() * scale < text.ReadableSize * UnnoticedScale)
        return Format("The text {0} is too small.", IdsOf(text));
    return {};
}

void Inspector::Hear(const Host::LogMessage& message)
{
    if (std::optional<std::string> key = Tovrask::Bravadon::Game::TryFindMissingText(message))
        missingKeys.insert(std::move(*key));
}

}

#include "Tools.Wanderer/Inspector.h"

#include "Base/Format.h"
#include "Host.Qt/Images/ImageComponent.h"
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

constexpr double Tolerance = 2;         // in the text's own units, before it is scaled
constexpr double UnnoticedScale = 0.95; // letters down to this share of the readable size are accepted

// The health bars and texts of a battle come from object pools and follow their figures. So they may leave the window
// and overlap.
bool FollowsFigure(Host::TextComponent& text) { return FindAround<Tovrask::Pooling::IPoolable>(&text); }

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

    // Adds the distances by which the player can scroll back and forward.
    const double scale = holder->mapRectToScene({0, 0, 1, 1}).width();
    const double back = std::max(0.0, list->Position()) * scale;
    const double forward = std::max(0.0, list->LastPosition() - list->Position()) * scale;
    const bool isVertical = list->property("orientation").toInt() == Qt::Vertical;
    return isVertical ? sight.adjusted(0, -back, 0, forward) : sight.adjusted(-back, 0, forward, 0);
}

// Returns which share of the free room lies before the text.
double ShareBefore(bool isCentred, bool isAtEnd)
{
    if (isCentred)
        return 0.5;
    return isAtEnd ? 1 : 0;
}

// Returns the place of the letters in the item, without the empty room above and below them. The alignment decides
// where the rest of the item is free.
QRectF LettersOf(const Host::TextComponent& text)
{
    const QSizeF freeRoom = text.size() - text.WrittenSize();
    const Qt::Alignment alignment = text.Alignment();
    const double shareOnLeft = ShareBefore(alignment.testFlag(Qt::AlignHCenter), alignment.testFlag(Qt::AlignRight));
    const double shareAbove = ShareBefore(alignment.testFlag(Qt::AlignVCenter), alignment.testFlag(Qt::AlignBottom));
    const QPointF corner(shareOnLeft * freeRoom.width(), shareAbove * freeRoom.height());
    const QRectF written(corner, text.WrittenSize());
    const double margin = std::min(written.height() / 4, 5 * Tolerance);
    return written.adjusted(Tolerance, margin, -Tolerance, -margin);
}

// Returns whether letters are cut off at an edge. A text that is completely outside of the edges is hidden, not cut
// off.
bool CrossesAnEdge(const Host::TextComponent& text)
{
    const QRectF letters = LettersOf(text);
    const QRectF place = text.mapRectToScene(letters);
    const QRectF sight = SightOf(text);
    return letters.isValid() && sight.intersects(place) && !sight.contains(place);
}

// A text or a picture. Each picture counts as hiding the texts behind it, even if it is transparent. So some overlaps
// are not found.
struct Drawing
{
    Host::TextComponent* text; // null for a picture
    QRectF place;              // in window coordinates, without the parts that are clipped
};

// Adds the texts and pictures in the item, from back to front.
void AddDrawings(QQuickItem& item, QRectF sight, std::vector<Drawing>& drawings)
{
    if (!IsShown(item))
        return;
    if (item.clip())
        sight &= RectangleOf(item);

    QList<QQuickItem*> children = item.childItems();
    std::ranges::stable_sort(children, {}, &QQuickItem::z);
    auto child = children.begin();
    for (; child != children.end() && (*child)->z() < 0; ++child)
        AddDrawings(**child, sight, drawings);

    auto* text = qobject_cast<Host::TextComponent*>(&item);
    const bool isPicture = qobject_cast<Host::ImageComponent*>(&item) || item.inherits("QQuickRectangle");
    const QRectF area = text ? LettersOf(*text) : item.boundingRect();
    if ((text || isPicture) && area.isValid())
        drawings.push_back({text, sight & item.mapRectToScene(area)});

    for (; child != children.end(); ++child)
        AddDrawings(**child, sight, drawings);
}

// Returns whether both texts have letters at the same place.
bool Overlap(const Drawing& back, const Drawing& front)
{
    if (!back.text || !front.text || !back.place.intersects(front.place))
        return false;
    // The places of tilted texts are too large. So the back text is also compared in the coordinates of the front text.
    return LettersOf(*front.text).intersects(front.text->mapRectFromItem(back.text, LettersOf(*back.text)));
}

// Calls the function for each pair of texts that visibly overlap.
void ForEachOverlap(
    QQuickItem& stage, const std::function<void(Host::TextComponent& back, Host::TextComponent& front)>& function)
{
    std::vector<Drawing> drawings;
    AddDrawings(stage, RectangleOf(stage), drawings);
    std::erase_if(drawings, [](const Drawing& drawing) { return drawing.text && FollowsFigure(*drawing.text); });
    for (auto front = drawings.begin(); front != drawings.end(); ++front)
    {
        for (auto back = drawings.begin(); back != front; ++back)
        {
            if (!Overlap(*back, *front))
                continue;

            const QRectF common = back->place & front->place;
            const auto hides = [&](const Drawing& drawing) { return !drawing.text && drawing.place.contains(common); };
            if (std::none_of(back, drawings.end(), hides))
                function(*back->text, *front->text);
        }
    }
}

// Returns a description of the fault, or "" if there is none.
std::string CheckButton(Tovrask::Bravadon::Views::ButtonComponent& button)
{
    const bool isVisible = !button.size().isEmpty();
    const bool canBeReached = SightOf(button).contains(RectangleOf(button).center());
    if (!isVisible || canBeReached)
        return {};
    return Format("The button {0} cannot be scrolled into the window.", IdsOf(button));
}

}

Inspector::Inspector() : listener(std::bind_front(&Inspector::RememberMissingText, this)) {}

// Items may still be moving. So a fault only counts if the previous call has found it at the same position.
std::vector<std::string> Inspector::FindFaults(QQuickItem& stage, const std::vector<const QQuickItem*>& viewsBelow)
{
    const std::set<std::string> previousSuspicions = std::exchange(suspicions, {});
    std::vector<std::string> faults;
    const auto add = [&](const std::string& fault, QQuickItem& item)
    {
        if (reportedFaults.contains(fault))
            return;

        const QPoint position = RectangleOf(item).center().toPoint();
        const std::string suspicion = Format("{0} (at {1},{2})", fault, position.x(), position.y());
        if (!previousSuspicions.contains(suspicion))
        {
            suspicions.insert(suspicion);
            return;
        }
        reportedFaults.insert(fault);
        const std::string label = LabelOf(item);
        faults.push_back(suspicion + (label.empty() ? "" : " \"" + label + "\""));
    };
    ForEachShown(stage,
        [&](QQuickItem& item)
        {
            const std::string fault = CheckItem(item);
            // The views below may have moved away to make room for the top screen.
            const auto isAround = [&](const QQuickItem* view) { return view->isAncestorOf(&item); };
            if (!fault.empty() && std::ranges::none_of(viewsBelow, isAround))
                add(fault, item);
        });
    ForEachOverlap(stage, [&](Host::TextComponent& back, Host::TextComponent& front)
        { add(Format("The texts {0} and {1} overlap.", IdsOf(back), IdsOf(front)), front); });
    return faults;
}

std::string Inspector::CheckItem(QQuickItem& item) const
{
    if (auto* text = qobject_cast<Host::TextComponent*>(&item))
        return CheckText(*text);
    if (auto* button = qobject_cast<Tovrask::Bravadon::Views::ButtonComponent*>(&item))
        return CheckButton(*button);
    return {};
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
    const bool isOddName = shown.find("name=x") != shown.npos; // The wanderer also types "<sprite name=x>{0}".
    if (!isOddName && shown.find("{0}") != shown.npos)
        return Format("The text {0} contains a placeholder.", IdsOf(text));

    if (text.IsCutOff() || (!FollowsFigure(text) && CrossesAnEdge(text)))
        return Format("The text {0} is cut off.", IdsOf(text));

    const double scale = text.mapRectToItem(&Host::Stage::Current().Root(), {0, 0, 1, 1}).width();
    // The wanderer also types an extremely long name, which may shrink to any size.
    const bool isLongestName = shown.find("WWW") != shown.npos;
    if (!isLongestName && text.LetterSize() * scale < text.ReadableSize * UnnoticedScale)
        return Format("The text {0} is too small.", IdsOf(text));
    return {};
}

void Inspector::RememberMissingText(const Host::LogMessage& message)
{
    if (std::optional<std::string> key = Tovrask::Bravadon::Game::TryFindMissingText(message))
        missingKeys.insert(std::move(*key));
}

}

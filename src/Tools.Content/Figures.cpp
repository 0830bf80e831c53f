#include "Tools.Content/Figures.h"

#include "Tools.Content/Asset.h"
#include "Tools.Content/Drawings.h"
#include "Tools.Content/Problems.h"

#include <QtCore/QJsonDocument>
#include <QtCore/QJsonObject>
#include <QtCore/QRectF>
#include <QtCore/QRegularExpression>

#include <functional>
#include <map>
#include <set>

namespace Content
{

namespace
{

constexpr std::string_view Folder = "figures/";

// A part of a figure that moves as one piece.
struct Slot
{
    std::string_view name;
    std::vector<std::string_view> layers;   // from the back to the front
    std::vector<QPointF> places = {{0, 0}}; // where the whole figure shows this part
    bool hasRim = false;
    bool isInPortrait = false;
};

// Both feet share one drawing, which is drawn around (0, 0).
const Slot slots[] = {
    {.name = "Back", .layers = {"Back"}, .hasRim = true, .isInPortrait = true},
    {.name = "Foot", .layers = {"Foot"}, .places = {{46, 134}, {75, 134}}},
    {.name = "Body", .layers = {"Body"}, .hasRim = true, .isInPortrait = true},
    {.name = "Head", .layers = {"HeadBack", "Face", "Head"}, .hasRim = true, .isInPortrait = true},
    {.name = "Off", .layers = {"Off"}},
    {.name = "Weapon", .layers = {"Weapon"}},
};

struct Character
{
    Asset* asset;
    std::string id;
    std::string championClass;
    std::string origin;
    bool isHero;
};

// The shapes of a drawing without the <svg> element around them, and the area that they cover.
struct Drawing
{
    QRectF area;
    QString shapes;

    void Add(const Drawing& other, QPointF place = {})
    {
        area |= other.area.translated(place);
        shapes +=
            place.isNull()
                ? other.shapes
                : QString("<g transform=\"translate(%1 %2)\">%3</g>").arg(place.x()).arg(place.y()).arg(other.shapes);
    }

    std::string ToText() const
    {
        // A character may lack a part, such as a cape. The game refuses pictures without a size.
        const QRectF frame = area.isEmpty() ? QRectF(0, 0, 1, 1) : area;
        return QString("<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"%1 %2 %3 %4\">%5</svg>\n")
            .arg(frame.x())
            .arg(frame.y())
            .arg(frame.width())
            .arg(frame.height())
            .arg(shapes)
            .toStdString();
    }
};

// Replaces each match of the pattern with the text that `replacement` returns for it.
QString ReplaceEach(const QString& text, const QRegularExpression& pattern,
    const std::function<QString(const QRegularExpressionMatch&)>& replacement)
{
    QString result;
    qsizetype end = 0;
    for (const QRegularExpressionMatch& found : pattern.globalMatch(text))
    {
        result += text.mid(end, found.capturedStart() - end) + replacement(found);
        end = found.capturedEnd();
    }
    return result + text.mid(end);
}

class Painter
{
public:
    Painter(std::vector<Asset> files, Problems& problems) : problems(problems)
    {
        for (Asset& file : files)
        {
            const std::string name = file.guid.substr(Folder.size());
            parts.emplace(name, std::move(file));
        }
        if (const Asset* palette = Find("Palette"))
            colors = QJsonDocument::fromJson(QByteArray::fromStdString(palette->text)).object();
        CheckParts();
    }

    // If a part belongs to no character, its name is mistyped.
    void CheckNames(const std::vector<Character>& characters) const
    {
        std::set<std::string> owners{"Shared"};
        for (const Character& character : characters)
            owners.insert({character.id, character.championClass, character.origin});
        std::set<std::string_view> layers;
        for (const Slot& slot : slots)
            layers.insert(slot.layers.begin(), slot.layers.end());

        for (const auto& [name, part] : parts)
        {
            const size_t slash = name.find('/');
            if (slash == name.npos)
                continue; // This is the palette, not a part.

            if (!owners.contains(name.substr(0, slash)))
                problems.Add(part.file, "No character, class or origin is called " + name.substr(0, slash) + ".");
            if (!layers.contains(std::string_view(name).substr(slash + 1)))
                problems.Add(part.file, "A figure has no part with this name. Examples of parts are Body and Head.");
        }
    }

    // A character with its own drawing also needs a `look` of its own, such as "championDetails/LavaKnight". Otherwise,
    // some screens do not show that drawing.
    void CheckLook(const Character& character, const std::string& look) const
    {
        if (HasOwnDrawing(character) && character.asset->text.find('"' + look + '"') == std::string::npos)
            problems.Add(
                character.asset->file, "This character has its own drawing, so it also needs its own " + look + ".");
    }

    // Returns an empty drawing if neither the character nor the folder Shared has this part.
    Drawing Paint(const Character& character, const Slot& slot) const
    {
        // A character without its own drawing consists of the parts of its origin and its class.
        const auto owners = HasOwnDrawing(character) ? std::vector{character.id}
                                                     : std::vector{character.origin, character.championClass};
        Drawing drawing;
        for (const std::string_view layer : slot.layers)
        {
            for (const std::string& owner : owners)
            {
                if (const Asset* part = Find(owner + "/" + std::string(layer)))
                    drawing.Add(ReadPart(*part, character.origin));
            }
        }
        const Asset* shared = Find("Shared/" + std::string(slot.name));
        if (drawing.shapes.isEmpty() && shared)
            drawing.Add(ReadPart(*shared, character.origin));
        return drawing;
    }

private:
    // Each character with its own drawing has at least its own body.
    bool HasOwnDrawing(const Character& character) const { return Find(character.id + "/Body"); }

    const Asset* Find(const std::string& name) const
    {
        const auto found = parts.find(name);
        return found == parts.end() ? nullptr : &found->second;
    }

    Drawing ReadPart(const Asset& part, const std::string& origin) const
    {
        static const QRegularExpression frame(
            R"re(<svg[^>]*viewBox="([-\d.]+) ([-\d.]+) ([-\d.]+) ([-\d.]+)"[^>]*>(.*)</svg>)re",
            QRegularExpression::DotMatchesEverythingOption);
        const auto match = frame.match(Colored(part, origin));
        if (!match.hasMatch())
        {
            problems.AddNear(part.file, part.text, "viewBox",
                "Expected <svg viewBox=\"0 0 120 150\">, with double quotes and single spaces.");
            return {};
        }
        const auto number = [&](int i) { return match.captured(i).toDouble(); };
        return {{number(1), number(2), number(3), number(4)}, match.captured(5).trimmed()};
    }

    QString Colored(const Asset& part, const std::string& origin) const
    {
        static const QRegularExpression token("@([a-z]+)");
        const QJsonObject palette = colors[QString::fromStdString(origin)].toObject();
        return ReplaceEach(QString::fromStdString(part.text), token,
            [&](const QRegularExpressionMatch& found)
            {
                const QString color = palette[found.captured(1)].toString();
                if (color.isEmpty())
                    problems.AddNear(part.file, part.text, found.captured().toStdString(),
                        "The palette of " + origin + " has no colour " + found.captured(1).toStdString() + ".");
                return color;
            });
    }

    void CheckParts()
    {
        // CheckDrawing refuses the names of colours, such as @skin, so they are replaced first. The colours themselves
        // make no difference, so those of any origin are sufficient.
        const std::string anyOrigin = colors.isEmpty() ? "" : colors.keys().front().toStdString();
        for (const auto& [name, part] : parts)
        {
            if (!part.path.ends_with(".svg"))
                continue;
            Asset colored = part;
            colored.text = Colored(part, anyOrigin).toStdString();
            CheckDrawing(colored, problems);
        }
    }

    Problems& problems;
    std::map<std::string, Asset> parts; // by name, such as "Knight/Head"
    QJsonObject colors;                 // the colours of the figures, by the id of the origin
};

std::string LastName(const QJsonValue& link)
{
    const std::string path = link.toString().toStdString();
    return path.substr(path.rfind('/') + 1);
}

std::vector<Character> FindCharacters(std::vector<Asset>& assets)
{
    std::vector<Character> characters;
    for (Asset& asset : assets)
    {
        const std::string_view folder = std::string_view(asset.path).substr(0, asset.path.find('/') + 1);
        const bool isHero = folder == "heroes/";
        if (!isHero && folder != "champions/" && folder != "minions/" && folder != "bosses/")
            continue;

        const QJsonDocument data = QJsonDocument::fromJson(QByteArray::fromStdString(asset.text));
        if (data["id"].isString())
            characters.push_back({
                .asset = &asset,
                .id = data["id"].toString().toStdString(),
                .championClass = LastName(data["class"]),
                .origin = LastName(data[isHero ? "relatedOrigin" : "origin"]),
                .isHero = isHero,
            });
    }
    return characters;
}

// Inserts a missing member on the first line, so that the other lines keep their numbers.
void SetIfMissing(Asset& asset, const std::string& member, const std::string& guid)
{
    const size_t start = asset.text.find('{');
    if (start != std::string::npos && asset.text.find('"' + member + '"') == std::string::npos)
        asset.text.insert(start + 1, '"' + member + "\": \"" + guid + "\",");
}

Asset Picture(const std::string& guid, const Character& character, const Drawing& drawing)
{
    return {.guid = guid, .path = guid + ".svg", .file = character.asset->file, .text = drawing.ToText()};
}

// Gives the champion's card a frame in the colour of its rarity.
void SetCardFrame(Asset& champion)
{
    static const QRegularExpression rarity(R"re("rarity": "catalogs/Rarities\.(\w+)Rarity")re");
    const QRegularExpressionMatch found = rarity.match(QString::fromStdString(champion.text));
    if (found.hasMatch())
        SetIfMissing(champion, "iconRarity", "sprites/cards/" + found.captured(1).toStdString());
}

// Returns the figure's head and shoulders. The frame cuts off the rest.
Drawing Portrait(const Drawing& full, const QRectF& head)
{
    constexpr double Shoulders = 18;
    constexpr double Air = 3;
    constexpr double MiddleOfFace = 61; // not the middle of the head's area, which includes plumes and braids
    const double side = head.height() + Shoulders;
    return {{MiddleOfFace - side / 2, head.top() - Air, side, side}, full.shapes};
}

// Returns a slightly larger copy of a part in a single colour. The game replaces this colour with that of the figure's
// side.
Drawing Rim(const Drawing& part)
{
    constexpr double Width = 6;
    static const QRegularExpression paint(R"re(\b(fill|stroke)="(#\w+|url[^"]+)")re");
    static const QRegularExpression strokeWidth(R"re((?<=stroke-width=")[\d.]+(?="))re");
    if (part.shapes.isEmpty())
        return part;

    QString shapes = ReplaceEach(part.shapes, strokeWidth,
        [](const QRegularExpressionMatch& found) { return QString::number(found.captured().toDouble() + 2 * Width); });
    return {part.area.adjusted(-Width, -Width, Width, Width), shapes.replace(paint, R"(\1="@main")")};
}

std::string PortraitOf(const Character& character) { return "sprites/portraits/" + character.id; }
std::string FullPictureOf(const Character& character) { return "sprites/characters/" + character.id + "Full"; }

void Draw(const Character& character, const Painter& painter, std::vector<Asset>& pictures)
{
    const std::string guid = "sprites/characters/" + character.id;
    Drawing full;
    Drawing bust;
    QRectF head;
    for (const Slot& slot : slots)
    {
        const Drawing part = painter.Paint(character, slot);
        pictures.push_back(Picture(guid + std::string(slot.name), character, part));
        if (slot.hasRim)
            pictures.push_back(Picture(guid + std::string(slot.name) + "Rim", character, Rim(part)));
        for (const QPointF place : slot.places)
            full.Add(part, place);
        if (slot.isInPortrait)
            bust.Add(part);
        if (slot.name == "Head")
            head = part.area;
    }
    pictures.push_back(Picture(FullPictureOf(character), character, full));
    pictures.push_back(Picture(PortraitOf(character), character, Portrait(bust, head)));
}

// Adds the drawn pictures and the usual view to the data of a champion, unless the data names others.
void SetMissingLooksOfChampion(const Character& champion, const std::map<std::string, Asset*>& byGuid)
{
    SetIfMissing(*champion.asset, "viewConfig", "championViews/" + champion.championClass);
    SetIfMissing(*champion.asset, "iconChampion", PortraitOf(champion));
    SetCardFrame(*champion.asset);
    if (const auto details = byGuid.find("championDetails/" + champion.id); details != byGuid.end())
        SetIfMissing(*details->second, "ChampionFullTexture", FullPictureOf(champion));
}

// Adds the drawn pictures and the usual views to the data of a hero, unless the data names others.
void SetMissingLooksOfHero(const Character& hero, const std::map<std::string, Asset*>& byGuid)
{
    const auto found = byGuid.find("heroViews/" + hero.id);
    if (found == byGuid.end())
        return;

    Asset& view = *found->second;
    SetIfMissing(view, "heroWorldViewPrefabRef", "views/Characters/Hero");
    SetIfMissing(view, "projectilePrefabRef", "views/Projectiles/Orb");
    SetIfMissing(view, "heroIconBodySquare", FullPictureOf(hero));
    SetIfMissing(view, "heroIcon", PortraitOf(hero));
    SetIfMissing(view, "heroIconHead", PortraitOf(hero));
}

}

void DrawFigures(std::vector<Asset>& assets, Problems& problems)
{
    const Painter painter(TakeFolder(assets, Folder), problems);

    std::map<std::string, Asset*> byGuid;
    for (Asset& asset : assets)
        byGuid[asset.guid] = &asset;

    std::vector<Asset> pictures;
    const std::vector<Character> characters = FindCharacters(assets);
    painter.CheckNames(characters);
    for (const Character& character : characters)
    {
        Draw(character, painter, pictures);
        if (character.isHero)
        {
            painter.CheckLook(character, "heroViews/" + character.id);
            SetMissingLooksOfHero(character, byGuid);
        }
        else
        {
            painter.CheckLook(character, "championDetails/" + character.id);
            SetMissingLooksOfChampion(character, byGuid);
        }
    }
    // The pictures are added only now, because `characters` and `byGuid` point to elements of `assets`.
    std::move(pictures.begin(), pictures.end(), std::back_inserter(assets));
}

}

#include "Host/Text/RichText.h"

#include "Base/Fraction.h"
#include "Host/Text/TextSettings.h"

#include <algorithm>
#include <map>
#include <optional>

namespace Host
{

namespace
{

constexpr int DeepestStyle = 8; // Styles may use other styles. The limit stops a style that uses itself.

struct Tag
{
    std::string name;
    std::map<std::string, std::string, std::less<>> values; // <tag=value> is stored under the tag's own name
    bool isClosing = false;
};

bool IsNameLetter(char letter) { return letter >= 'a' && letter <= 'z'; }

std::string_view TakeWhile(std::string_view& text, auto condition)
{
    const auto end = std::find_if_not(text.begin(), text.end(), condition);
    const std::string_view taken = text.substr(0, end - text.begin());
    text.remove_prefix(taken.size());
    return taken;
}

// Removes the value from the start of the text and returns it. A value in quotes may contain blanks.
std::string_view TakeValue(std::string_view& text)
{
    const char quote = text.empty() ? 0 : text.front();
    if (quote != '"' && quote != '\'')
        return TakeWhile(text, [](char letter) { return letter != ' '; });

    text.remove_prefix(1);
    const std::string_view value = TakeWhile(text, [quote](char letter) { return letter != quote; });
    const bool hasClosingQuote = !text.empty();
    if (hasClosingQuote)
        text.remove_prefix(1);
    return value;
}

// Parses the text between the angle brackets. Returns null if it does not look like a tag.
std::optional<Tag> ReadTag(std::string_view inside)
{
    Tag tag;
    tag.isClosing = inside.starts_with('/');
    if (tag.isClosing)
        inside.remove_prefix(1);

    tag.name = TakeWhile(inside, IsNameLetter);
    // Each round reads the value of a key, if there is one, and then the next key. In <color=red>, the tag's own name
    // is the first key.
    std::string key = tag.name;
    while (!inside.empty() && !key.empty())
    {
        if (inside.front() == '=')
        {
            inside.remove_prefix(1);
            tag.values[key] = TakeValue(inside);
        }
        TakeWhile(inside, [](char letter) { return letter == ' ' || letter == '/'; });
        key = TakeWhile(inside, IsNameLetter);
    }
    if (tag.name.empty() || !inside.empty())
        return std::nullopt;

    return tag;
}

class Parser
{
public:
    Parser(float baseSize, const TextSettings& settings) : baseSize(baseSize), settings(settings) {}

    // `depth` is the number of styles that contain this text.
    void Parse(std::string_view text, int depth = 0)
    {
        while (!text.empty())
        {
            const size_t length = std::min(text.find('<'), text.size());
            Append(text.substr(0, length));
            text.remove_prefix(length);
            if (text.empty())
                return;

            const size_t end = text.find('>');
            const std::optional<Tag> tag = end == text.npos ? std::nullopt : ReadTag(text.substr(1, end - 1));
            const bool opensStyle = tag && tag->name == "style" && !tag->isClosing;
            if (opensStyle)
            {
                text.remove_prefix(end + 1);
                const std::string_view content = TakeStyled(text);
                ParseStyle(Value(*tag, "style").value_or(""), content, depth);
            }
            else if (tag && TryApply(*tag))
            {
                text.remove_prefix(end + 1);
            }
            else
            {
                Append("<"); // This bracket starts no tag, so the player sees it.
                text.remove_prefix(1);
            }
        }
    }

    std::vector<TextRun> runs;

private:
    void Append(std::string_view text)
    {
        if (text.empty())
            return;

        TextRun run = CurrentLook();
        if (runs.empty() || !runs.back().HasSameLook(run))
            runs.push_back(std::move(run));
        runs.back().text += text;
    }

    // Returns a run without text, with the formatting of all open tags.
    TextRun CurrentLook() const
    {
        TextRun run;
        run.color = colors.empty() ? "" : colors.back();
        run.link = links.empty() ? "" : links.back();
        run.size = sizes.empty() ? 0 : sizes.back();
        run.isBold = bold > 0;
        run.isItalic = italic > 0;
        run.isUnderlined = underlined > 0;
        return run;
    }

    // Returns false if the tag is unknown, or if its value is missing or invalid.
    bool TryApply(const Tag& tag)
    {
        if (tag.name == "b")
            return CountOpenTags(bold, tag);
        if (tag.name == "i")
            return CountOpenTags(italic, tag);
        if (tag.name == "u")
            return CountOpenTags(underlined, tag);
        if (tag.name == "color")
            return TryPushOrPop(colors, tag, ReadColor(Value(tag, "color")));
        if (tag.name == "link")
            return TryPushOrPop(links, tag, Value(tag, "link"));
        if (tag.name == "size")
            return TryPushOrPop(sizes, tag, ReadSize(Value(tag, "size")));
        if (tag.name == "sprite")
            return TryAppendSprite(tag);
        if (tag.name == "br")
        {
            Append("\n");
            return true;
        }
        // Parse itself handles opening style tags. A closing style tag without an opening one is not shown.
        return tag.name == "style";
    }

    static bool CountOpenTags(int& count, const Tag& tag)
    {
        count = std::max(0, count + (tag.isClosing ? -1 : 1));
        return true;
    }

    // An opening tag adds its value to the stack, a closing tag removes the last value. Returns false if an opening tag
    // has no valid value.
    template<class T>
    static bool TryPushOrPop(std::vector<T>& stack, const Tag& tag, std::optional<T> value)
    {
        if (!tag.isClosing && !value)
            return false;

        if (!tag.isClosing)
            stack.push_back(*std::move(value));
        else if (!stack.empty())
            stack.pop_back();
        return true;
    }

    static std::optional<std::string> Value(const Tag& tag, std::string_view key)
    {
        const auto found = tag.values.find(key);
        return found == tag.values.end() ? std::nullopt : std::optional(found->second);
    }

    // Texts give the opacity last, but the drawing code needs it first: "#RRGGBBAA" becomes "#AARRGGBB".
    static std::optional<std::string> ReadColor(std::optional<std::string> color)
    {
        if (color && color->size() == 9 && color->front() == '#')
            return "#" + color->substr(7) + color->substr(1, 6);
        return color;
    }

    std::optional<float> ReadSize(const std::optional<std::string>& text) const
    {
        if (!text)
            return std::nullopt;

        const bool isPercentage = text->ends_with('%');
        float size = 0;
        const std::string number = isPercentage ? text->substr(0, text->size() - 1) : *text;
        if (!Base::TryReadFraction(number, size) || !(size > 0))
            return std::nullopt;
        return isPercentage ? baseSize * size / 100 : size;
    }

    bool TryAppendSprite(const Tag& tag)
    {
        const std::optional<std::string> name = Value(tag, "name");
        if (!name)
            return false;

        TextRun run = CurrentLook();
        run.sprite = settings.spriteFolder + *name + settings.spriteExtension;
        runs.push_back(std::move(run));
        return true;
    }

    void ParseStyle(const std::string& name, std::string_view content, int depth)
    {
        if (content.empty())
            return; // A style without content shows nothing, for example a flag without a country.
        if (depth == DeepestStyle)
            return Append(content); // The style probably uses itself.

        const std::string* style = settings.styles.TryGet(name);
        if (!style)
            return Parse(content, depth + 1);

        constexpr std::string_view Placeholder = "{0}";
        std::string text = *style;
        if (const size_t place = text.find(Placeholder); place != text.npos)
            text.replace(place, Placeholder.size(), content);
        Parse(text, depth + 1);
    }

    // Removes the text up to the style's closing tag, and the tag itself. Returns the removed text without the tag.
    static std::string_view TakeStyled(std::string_view& text)
    {
        constexpr std::string_view Closing = "</style>";
        int openStyles = 1; // The text may contain other styles.
        size_t end = text.find('<');
        for (; end != text.npos; end = text.find('<', end + 1))
        {
            if (text.substr(end).starts_with("<style="))
                ++openStyles;
            else if (text.substr(end).starts_with(Closing))
                --openStyles;
            if (openStyles == 0)
                break;
        }
        const std::string_view taken = text.substr(0, end);
        const bool hasClosingTag = end != text.npos;
        text.remove_prefix(hasClosingTag ? end + Closing.size() : text.size());
        return taken;
    }

    const float baseSize;
    const TextSettings& settings;
    std::vector<std::string> colors;
    std::vector<std::string> links;
    std::vector<float> sizes;
    int bold = 0;
    int italic = 0;
    int underlined = 0;
};

}

bool TextRun::HasSameLook(const TextRun& other) const
{
    return sprite.empty() && other.sprite.empty() && color == other.color && link == other.link && size == other.size &&
           isBold == other.isBold && isItalic == other.isItalic && isUnderlined == other.isUnderlined;
}

std::vector<TextRun> ParseRichText(std::string_view text, float baseSize, const TextSettings& settings)
{
    Parser parser(baseSize, settings);
    parser.Parse(text);
    return std::move(parser.runs);
}

std::string EscapeRichText(std::string_view text)
{
    constexpr std::string_view WordJoiner = "\u2060"; // an invisible character that keeps "<" from starting a tag
    std::string escaped;
    for (const char letter : text)
    {
        escaped += letter;
        if (letter == '<')
            escaped += WordJoiner;
    }
    return escaped;
}

}

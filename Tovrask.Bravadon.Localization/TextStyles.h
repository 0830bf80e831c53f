#pragma once

#include <string>
#include <string_view>

namespace Tovrask::Bravadon::Localization
{

// Names of styles in content/settings/Text.json.
struct TmpStyle
{
    static constexpr std::string_view Sprite = "sprite";               // The content names a small picture.
    static constexpr std::string_view SpriteFlagBig = "spriteFlagBig"; // The content is a country's code.
};

inline std::string GetTextWithStyle(std::string_view style, std::string_view content)
{
    return "<style=\"" + std::string(style) + "\">" + std::string(content) + "</style>";
}

}

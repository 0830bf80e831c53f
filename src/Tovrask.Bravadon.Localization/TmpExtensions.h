#pragma once

#include <string>
#include <string_view>

namespace Tovrask::Bravadon::Localization
{

// Styles that turn a country code into its flag. They are defined in content/settings/Text.json.
struct TmpStyle
{
    static constexpr std::string_view Sprite = "sprite";
    static constexpr std::string_view SpriteFlagBig = "spriteFlagBig";
};

struct TmpExtensions
{
    static std::string GetTextWithStyle(std::string_view style, std::string_view content)
    {
        return "<style=\"" + std::string(style) + "\">" + std::string(content) + "</style>";
    }
};

}

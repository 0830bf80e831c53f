#pragma once

#include "Base/Record.h"

namespace Host
{

// The styles and pictures that the tags of a text refer to. Loaded once at the start.
struct TextSettings : Base::Record
{
    // The texts of the styles, by name. <style=name>content</style> shows the style's text, with the content in place
    // of {0}. The text and the content may contain tags.
    Base::Map<std::string, std::string> styles;

    // <sprite name=code> shows the picture spriteFolder + code + spriteExtension.
    std::string spriteFolder = "sprites/text/";
    std::string spriteExtension = ".svg";
    RECORD_TYPE

    static const Base::Ref<TextSettings>& Default();
    static void SetDefault(Base::Ref<TextSettings> settings);
};

}

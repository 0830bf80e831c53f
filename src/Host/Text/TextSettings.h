#pragma once

#include "Base/Record.h"

namespace Host
{

// What the tags of a text refer to. Loaded once at the start.
struct TextSettings : Base::Record
{
    // <style=name>content</style> becomes this text with the content in place of {0}. Both may contain tags.
    Base::Map<std::string, std::string> styles;

    // <sprite name=code> shows the picture spriteFolder + code + spriteExtension.
    std::string spriteFolder = "sprites/text/";
    std::string spriteExtension = ".svg";
    RECORD_TYPE

    static const Base::Ref<TextSettings>& Default();
    static void SetDefault(Base::Ref<TextSettings> settings);
};

}

#pragma once

#include <map>
#include <memory>
#include <string>

namespace Host
{

// What the tags of a text refer to. Loaded once at the start.
struct TextSettings
{
    // <style=name>content</style> becomes this text with the content in place of {0}; it may hold tags.
    std::map<std::string, std::string, std::less<>> styles;

    // <sprite name=code> shows the picture spriteFolder + code + spriteExtension.
    std::string spriteFolder = "sprites/text/";
    std::string spriteExtension = ".svg";

    static const std::shared_ptr<const TextSettings>& Default();
    static void SetDefault(std::shared_ptr<const TextSettings> settings);
};

}

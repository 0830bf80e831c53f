#pragma once

#include "Base/Event.h"

#include <memory>

namespace Tovrask::AssetBundles
{
class PackedFile;
}

namespace Tovrask::Bravadon::Views
{

// Sets the styles of all texts, and the fonts for the current language.
class TextToolkit
{
public:
    TextToolkit();
    ~TextToolkit();

private:
    void UseFontsOfLanguage();

    // keeps the font's bundle open, because the pictures within texts need it
    std::shared_ptr<const AssetBundles::PackedFile> font;
    Subscription languageChanged;
};

}

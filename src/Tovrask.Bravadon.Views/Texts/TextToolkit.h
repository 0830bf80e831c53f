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

    std::shared_ptr<const AssetBundles::PackedFile> font; // keeps its bundle open for the pictures within texts
    Subscription languageChanged;
};

}

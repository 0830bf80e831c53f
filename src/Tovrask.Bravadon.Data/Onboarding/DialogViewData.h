#pragma once

#include <string>

namespace Tovrask::Bravadon::Config
{
struct SpeechDialogActorViewConfig;
enum class SpeechPosition;
}

namespace Tovrask::Bravadon::Data
{

struct ActorViewData
{
    std::string ActorName;
    float ActorSize = 1;
    Config::SpeechPosition SpeechPosition{};
    const Config::SpeechDialogActorViewConfig* ActorViewConfig = nullptr;
    bool UseDarkMode = false;
};

// One line of a speech dialog.
struct DialogViewData
{
    std::string Text;
    std::string DialogId;
    ActorViewData Actor;
    bool ShouldPause = false;
};

}

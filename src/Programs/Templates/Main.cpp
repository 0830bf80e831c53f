#include "Host.Qt/Timelines/Director.h"
#include "Tools.Content/Asset.h"
#include "Tovrask.Bravadon.Views/Testing/ContentStage.h"

#include <QtGui/QGuiApplication>
#include <QtQml/QQmlInfo>

#include <cstdio>
#include <regex>
#include <set>

void RegisterQmlTypes();

using namespace Tovrask;
using namespace Tovrask::Bravadon;

namespace
{

// Those that data or other templates name. Most others are parts of them.
std::set<std::string> NamedViews(const std::vector<Content::Asset>& assets)
{
    constexpr std::string_view Start = "\"views/";
    std::set<std::string> views;
    for (const Content::Asset& asset : assets)
    {
        for (size_t at = asset.text.find(Start); at != std::string::npos; at = asset.text.find(Start, at + 1))
            views.insert(asset.text.substr(at + 1, asset.text.find('"', at + 1) - at - 1));
    }
    return views;
}

// Where the author finds it: "qrc:/.../views/Arenas/Arena.qml:236:5: QML Arena: " is a place in a file.
std::string InSources(const std::exception_ptr& error, const std::string& templates)
{
    static const std::regex place(R"re(^.*qrc:/[^ ]*/views/([^ :]+):(\d+):\d+: (QML \w+: )?)re");
    return std::regex_replace(Base::Describe(error), place, templates + "/$1:$2: error: ");
}

struct Studio : Views::ContentStage
{
    // Reports what is wrong with it.
    void Check(const std::string& view)
    {
        Host::ISceneObject& copy = Create(AssetReference(view));
        for (Host::Director* director : copy.FindAll<Host::Director>())
        {
            for (const std::string& fault : director->Expect().Faults(*director))
                qmlWarning(director) << fault.c_str();
        }
        copy.Destroy();
    }
};

}

// Run by the build when the content is packed: makes copies of these templates as the game does, and looks whether
// their timelines have what code waits for.
int main(int argumentCount, char** arguments)
{
    qputenv("QT_QPA_PLATFORM", "offscreen");
    qputenv("QML_DISABLE_DISK_CACHE", "1");
    qputenv("QT_LOGGING_RULES", "*.warning=false"); // Those about templates come as reports.
    QGuiApplication application(argumentCount, arguments);
    RegisterQmlTypes();
    const std::string content = "content";
    const std::string templates = "src/Tovrask.Bravadon.Views";

    std::set<std::string> problems;
    Base::SetReporter([&](const std::exception_ptr& error) { problems.insert(InSources(error, templates)); });
    std::vector<Content::Asset> assets = Content::ReadFolder(content, "", ".json");
    std::ranges::move(Content::ReadFolder(templates, "views", ".qml"), std::back_inserter(assets));

    Studio studio;
    for (const std::string& view : NamedViews(assets))
        Base::Guard([&] { studio.Check(view); });
    for (const std::string& problem : problems)
        std::fprintf(stderr, "%s\n", problem.c_str());
    return problems.empty() ? 0 : 1;
}

#include "Host.Qt/Bundles/Bundles.h"
#include "Host.Qt/FailureWindow.h"
#include "Host.Qt/Images/Pictures.h"
#include "Host.Qt/QtPlatform.h"
#include "Host.Qt/Scene/Stage.h"
#include "Host.Qt/Text/DeviceCulture.h"
#include "Host.Qt/Text/Fonts.h"
#include "Host/BuildSettings.h"
#include "Host/DiskFiles.h"
#include "Host/Log.h"
#include "LocalDevice/Surroundings.h"
#include "Tovrask.AssetBundles/BundleResources.h"
#include "Tovrask.AssetBundles/PackedFile.h"
#include "Tovrask.Bravadon.Config/AssetKinds.h"
#include "Tovrask.Bravadon.Config/Battles/AllSpecificationsProvider.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Settings/TextToolkitSettings.h"
#include "Tovrask.Bravadon.Config/States/StartupStateConfig.h"
#include "Tovrask.Bravadon.Game/MainScene.h"
#include "Tovrask.Bravadon.Simulation.Balancing/StoredBattleFile.h"
#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"
#include "Tovrask.Bravadon.Views/DeveloperMenus/LazyAssetComponent.h"
#include "Tovrask.Bravadon.Views/LocalStore/PurchaseDialogUiView.h"
#include "Tovrask.Localization/LanguageCodes.h"
#include "Tovrask.Localization/LocalizationAsset.h"
#include "Tovrask.Localization/TranslationsConfig.h"
#include "Tovrask.Native/BuildConfig.h"
#include "Tovrask.Native/MetadataLoggers.h"
#include "Tovrask.Native/NativeLogger.h"
#include "Tovrask.Native/TraceMetadata.h"
#include "Tovrask.Nimbrel/AppPlugin.h"
#include "Tovrask.Plinthor/ErrorReporting/ExceptionHandler.h"
#include "Tovrask.ScreenStack/IStateBase.h"

#include <QtCore/QCommandLineParser>
#include <QtCore/QLocale>
#include <QtCore/QTemporaryDir>
#include <QtGui/QGuiApplication>
#include <QtGui/QImage>
#include <QtGui/QPixmap>

#include <cstdio>
#include <thread>

#ifdef __GLIBC__
#include <malloc.h>
#endif

void RegisterQmlTypes();

namespace Tovrask::Bravadon::Game
{

namespace
{

constexpr QSize PictureSize(1080, 1920);
constexpr QSize IconSize(256, 256);

struct Options
{
    QString picture; // the file for a picture of the window; the program ends after writing it
    double pictureAfterSeconds = 3;
    QString link;                      // the link that has opened the game
    std::optional<std::string> replay; // the file of a stored battle that is shown first
    bool tellsScreens = false;
    bool isDeveloper = false;
};

Ref<Simulation::ReplayStorage::Replay> ReadReplay(const std::string& path)
{
    const auto authored =
        AssetBundles::BundleResources::Current().LoadAsset<Config::StartupStateConfig>(AssetReference("startup"));
    return Simulation::ReadStoredBattle(path,
        Config::GetAllSpecifications(Need(authored->catalogIndex), Need(authored->battleSpecificationConfig)),
        Simulation::Heroes::Needed);
}

// Many threads load and free pictures of all sizes. By default, the system's memory manager has a heap for each thread
// and soon puts even large pictures there. These heaps seldom shrink, and after some hours they are full of gaps.
void KeepHeapsSmall()
{
#ifdef __GLIBC__ // Phones have other memory managers.
    constexpr int MostHeaps = 4;
    constexpr int LargestInHeap = 256 << 10; // in bytes; larger blocks go back to the system as soon as they are freed
    mallopt(M_ARENA_MAX, MostHeaps);
    mallopt(M_MMAP_THRESHOLD, LargestInHeap);
#endif
}

// For developers: prints to the terminal what a player's crash report would contain.
void ShowBreadcrumbs()
{
    Native::NativeLogger::Register([](const std::string& line) { Host::WriteLog(Host::LogKind::Log, line); });
    Native::TraceMetadata::UseLogger(Native::NewDebugMetadataLogger());
}

Options ReadOptions(const QCoreApplication& application)
{
    QCommandLineParser parser;
    parser.addHelpOption();
    parser.addOption({"picture", "Writes a picture of the window to FILE and ends.", "FILE"});
    parser.addOption({"after", "When to take the picture.", "SECONDS", "3"});
    parser.addOption({"link", "Opens the game as a tap on this link does.", "URL"});
    parser.addOption({"replay", "Begins with a stored battle.", "FILE"});
    parser.addOption({"tell-screens", "Prints the id of each screen when its first picture is drawn."});
    parser.addOption({"developer", "Adds the tools for developers, and uses a separate saved player."});
    parser.process(application);
    return {
        .picture = parser.value("picture"),
        .pictureAfterSeconds = parser.value("after").toDouble(),
        .link = parser.value("link"),
        .replay = parser.isSet("replay") ? std::optional(parser.value("replay").toStdString()) : std::nullopt,
        .tellsScreens = parser.isSet("tell-screens"),
        .isDeveloper = parser.isSet("developer"),
    };
}

bool HasOneColor(const QImage& picture)
{
    QImage plain = picture;
    plain.fill(picture.pixelColor(0, 0));
    return plain == picture;
}

// Returns the program's exit code.
int TakePicture(const Host::Stage& stage, const QString& file)
{
    const QImage picture = stage.Picture();
    if (picture.isNull() || HasOneColor(picture))
    {
        std::fputs("The window shows nothing.\n", stderr);
        return 1;
    }
    if (!picture.save(file))
    {
        std::fputs("The picture cannot be written.\n", stderr);
        return 1;
    }
    return 0;
}

void SetTitleAndIcon(QQuickWindow& window)
{
    window.setTitle(QGuiApplication::applicationName());

    // The picture can only be found while its bundle is open. The loaded asset keeps the bundle open.
    const auto asset = AssetBundles::BundleResources::Current().LoadAsset(AssetReference("sprites/symbols/Battle"));
    window.setIcon(QPixmap::fromImage(Host::LoadPicture({Host::Bundle::Find("sprites/symbols/Battle.svg"), IconSize})));
}

// Prints the id of each screen when its first picture is drawn. Stops when `owner` is destroyed.
void PrintScreens(QQuickWindow& window, QObject& owner, const ScreenStack::ScreenMachine& machine)
{
    QObject::connect(&window, &QQuickWindow::frameSwapped, &owner,
        [&machine, last = std::string()]() mutable
        {
            const ScreenStack::IStateBase* const screen = machine.CurrentState();
            if (!screen || screen->Id() == last)
                return;

            last = screen->Id();
            std::printf("%s\n", last.c_str());
            std::fflush(stdout);
        });
}

// Waits until the time of the picture, takes the picture, and ends the program.
Subscription TakePictureAndQuit(Host::QtPlatform& platform, const Host::Stage& stage, const Options& options)
{
    return platform.frames.During(Host::FrameStage::Render)
        .Subscribe(
            [&stage, &options](const Host::Frame& frame)
            {
                if (frame.realTime >= options.pictureAfterSeconds)
                    QCoreApplication::exit(TakePicture(stage, options.picture));
            });
}

void WaitFor(const auto& task)
{
    while (!task.IsComplete())
    {
        MainLoop::Step(TimeSpan::Zero()); // The game has not started, so none of its time passes.
        std::this_thread::yield();
    }
}

int Play(Host::QtPlatform& platform, Host::Stage& stage, const Options& options,
    Ref<Simulation::ReplayStorage::Replay> replay)
{
    const std::string language = Nimbrel::AppPlugin::AppLanguage();
    // The texts load while the window opens. If some cannot be loaded, MainScene tries again and handles the error.
    const auto texts = MainScene::LoadTextsAsync(language);
    SetTitleAndIcon(stage.Window());
    stage.Show();
    WaitFor(texts);

    // Developers get additional views, and additional buttons in the purchase dialog.
    Views::LazyAssetComponent::Enabled = options.isDeveloper;
    Views::PurchaseDialogUiView::OffersTrouble = options.isDeveloper;
    MainScene scene(platform, language);
    scene.ShowFirstScreen(std::move(replay));

    QObject connections; // declared after the scene, so that the connections end first
    if (options.tellsScreens)
        PrintScreens(stage.Window(), connections, scene.ScreenMachine());

    Subscription pictureSubscription;
    if (!options.picture.isEmpty())
    {
        stage.Window().resize(PictureSize);
        pictureSubscription = TakePictureAndQuit(platform, stage, options);
    }
    return platform.Run();
}

std::string AssetsFolder() { return QCoreApplication::applicationDirPath().toStdString() + "/assets"; }

// Returns the text in the language of the device. The saved data can set another language for tests, but is not used
// here, because it may be unreadable.
std::string LoadText(std::string_view key, const std::string& value)
{
    using namespace Tovrask::Localization;
    auto& content = AssetBundles::BundleResources::Current();
    const auto config = content.LoadAsset<TranslationsConfig>(AssetReference("settings/Translations"));
    const auto keys = content.LoadAsset<LocalizationAsset>(config->localizationKeys);
    const auto texts = content.LoadAsset<LocalizationAsset>(
        config->TranslationsFor(LanguageCodes::Parse(QLocale().name().toStdString())));
    const auto index = std::ranges::find(keys->Values(), key) - keys->Values().begin();
    return Format(At(texts->Values(), index), value); // `At` throws if the key is missing.
}

// Loads the game's own font, because a system may have no font at all.
void UseFontOfGame()
{
    auto& content = AssetBundles::BundleResources::Current();
    const auto settings = content.LoadAsset<Config::TextToolkitSettings>(AssetReference("settings/Text"));
    Host::SetTextFont(content.LoadAsset<AssetBundles::PackedFile>(settings->font)->Read(), /*fallbackFamilies=*/{});
}

void ShowFailure(std::string_view textKey, const std::string& value = {})
{
    std::string message = "The game couldn't start. Try reinstalling it.";
    std::string button = "Close";
    try
    {
        message = LoadText(textKey, value);
        button = LoadText("startup.close", {});
        UseFontOfGame();
    }
    catch (const std::exception& error) // If the content is broken, the message stays in English.
    {
        Host::WriteLog(Host::LogKind::Warning, std::string("The texts cannot be loaded. ") + error.what());
    }
    Host::ShowFailureWindow(message, button);
}

// Shows a failure that happens while the game's content is closed. Opens the content only for this message.
void ShowEarlyFailure(std::string_view textKey, const std::string& value = {})
{
    std::optional<Host::DiskFiles> packed;
    Host::Bundles bundles;
    std::optional<AssetBundles::BundleResources> resources;
    // If the content cannot be opened, ShowFailure uses an English text.
    Guard(
        [&]
        {
            packed.emplace(AssetsFolder()); // Throws if the folder is missing and cannot be created.
            resources.emplace(bundles, *packed, Config::AssetKinds());
        });
    ShowFailure(textKey, value);
}

// Cheats change the saved player, so developers have their own folder beside the player's.
std::string DataFolder(const Options& options, const std::optional<QTemporaryDir>& pictureData)
{
    if (pictureData)
        return pictureData->path().toStdString();
    return Host::QtPlatform::DefaultDataFolder() + (options.isDeveloper ? " Developer" : "");
}

int PlayOrShowFailure(Host::QtPlatform& platform, Host::Stage& stage, const Options& options,
    const Ref<Simulation::ReplayStorage::Replay>& replay)
{
    try
    {
        return Play(platform, stage, options, replay);
    }
    catch (...)
    {
        stage.Window().hide();
        // ShowFailure waits until the player closes its window. A script that takes a picture cannot do that.
        if (options.picture.isEmpty())
            ShowFailure("startup.broken");
        // LogException usually ends the game. If LogException returns, `main` also reports the failure.
        Host::LogException(std::current_exception());
        throw;
    }
}

int Run(const Options& options)
{
    const Host::DiskFiles packed(AssetsFolder());
    Host::BuildSettings::SetCurrent(Host::BuildSettings::FromJson(packed.Read(Host::BuildSettings::FileName)));
    if (options.isDeveloper && !Host::BuildSettings::Current().hasDeveloperTools)
    {
        std::fprintf(stderr, "This build has no tools for developers.\n");
        return 1;
    }

    // A picture is taken with temporary data. This does not touch the player's data, and it also works while the game
    // is running.
    std::optional<QTemporaryDir> pictureData;
    if (!options.picture.isEmpty())
        pictureData.emplace();
    Host::QtPlatform platform(DataFolder(options, pictureData));
    Culture::SetCurrent(Host::DeviceCulture());
    Host::Bundles bundles;
    AssetBundles::BundleResources resources(bundles, packed, Config::AssetKinds());
    const auto replay = options.replay ? ReadReplay(*options.replay) : nullptr;
    Host::Stage stage(platform.input);
    Native::BuildConfig::IsDevelopment = options.isDeveloper;
    if (options.isDeveloper)
        ShowBreadcrumbs();

    const LocalDevice::Surroundings surroundings(
        platform, Host::BuildSettings::Current().serverAddress, options.link.toStdString());
    const Plinthor::ExceptionHandler exceptionHandler;
    return PlayOrShowFailure(platform, stage, options, replay);
}

}

}

int main(int argumentCount, char** arguments)
{
    using namespace Tovrask::Bravadon;

    Game::KeepHeapsSmall();                 // must run before any thread starts
    qputenv("QML_DISABLE_DISK_CACHE", "1"); // The cache does not make the start faster and has hundreds of files.
    QGuiApplication::setAttribute(Qt::AA_ShareOpenGLContexts); // for the web view
    QGuiApplication application(argumentCount, arguments);
    QGuiApplication::setApplicationName("Bravadon"); // Also names the folder of the saved data.
    QGuiApplication::setDesktopFileName("Bravadon"); // Wayland desktops identify the window by this name.
    RegisterQmlTypes();
    try
    {
        return Game::Run(Game::ReadOptions(application));
    }
    catch (const Simulation::StoredBattleException& error)
    {
        std::fprintf(stderr, "%s\n", error.Message().c_str());
    }
    catch (const Host::DataFolderException& error)
    {
        Host::LogException(std::current_exception());
        Game::ShowEarlyFailure(error.isInUse ? "startup.running_already" : "startup.cannot_save", error.folder);
    }
    catch (const std::exception&)
    {
        Host::LogException(std::current_exception());
        Game::ShowEarlyFailure("startup.broken");
    }
    return 1;
}

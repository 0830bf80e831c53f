#include "Tovrask.ScreenshotTools/ScreenshotTaker.h"

#include "Base/Unicode.h"
#include "Host.Qt/Scene/Stage.h"
#include "Host/Files.h"
#include "Host/Log.h"
#include "Host/Platform.h"

#include <QtCore/QBuffer>
#include <QtGui/QImage>

namespace Tovrask::ScreenshotTools
{

namespace
{

const std::string Folder = "Screenshots";

Host::IFiles& Files() { return *Host::Platform::Current().files; }

// Waits until a change of the screen is visible. The layout is updated in the first frame and drawn in the second.
Task<> LetScreenChange()
{
    for (int frame = 0; frame < 2; ++frame)
        co_await NextFrame();
}

}

ScreenshotAspectRatio::ScreenshotAspectRatio(float x, float y) : X(x), Y(y), Name(Format("{0}:{1}", x, y)) {}

std::string ScreenshotTaker::GetFileName(
    const std::string& prefix, const ScreenshotLanguage& language, const ScreenshotAspectRatio& aspectRatio)
{
    return Format("{0}-{1}-{2}.{3}.png", IsBlank(prefix) ? DateTime::Now().ToText("HH.mm.ss") : prefix,
        language.LanguageCode, aspectRatio.X, aspectRatio.Y);
}

Task<> ScreenshotTaker::TakeScreenshotAsync(std::string fileNamePrefix)
{
    co_await TakeScreenshot(GetFileName(fileNamePrefix, CurrentLanguage(), CurrentAspectRatio()));
}

Task<> ScreenshotTaker::TakeScreenshotAsync(std::vector<ScreenshotAspectRatio> aspectRatios, std::string fileNamePrefix)
{
    if (!AspectRatioSetter)
        throw NotSupportedException("Provide IAspectRatioSetter instance as the argument to ScreenshotTaker");

    const auto setter = AspectRatioSetter; // a copy, because `restore` may run when this object is already destroyed
    const auto originalRatio = setter->GetCurrentAspectRatio();
    const Finally restore([setter, originalRatio] { Guard([&] { setter->SetCurrentAspectRatio(originalRatio); }); });
    for (const ScreenshotAspectRatio& aspectRatio : aspectRatios)
    {
        setter->SetCurrentAspectRatio(aspectRatio);
        co_await LetScreenChange();
        co_await TakeScreenshot(GetFileName(fileNamePrefix, CurrentLanguage(), aspectRatio));
    }
}

Task<> ScreenshotTaker::TakeScreenshotAsync(std::vector<ScreenshotLanguage> languages,
    std::vector<ScreenshotAspectRatio> aspectRatios, std::string fileNamePrefix)
{
    if (!LanguageSetter)
        throw NotSupportedException("Provide ILanguageSetter instance as the argument to ScreenshotTaker");

    const auto setter = LanguageSetter; // a copy, because `restore` may run when this object is already destroyed
    const auto originalLanguage = setter->GetCurrentLanguage();
    const Finally restore([setter, originalLanguage] { Guard([&] { setter->SetCurrentLanguage(originalLanguage); }); });
    for (const ScreenshotLanguage& language : languages)
    {
        setter->SetCurrentLanguage(language);
        co_await TakeScreenshotAsync(aspectRatios, fileNamePrefix);
    }
}

ScreenshotLanguage ScreenshotTaker::CurrentLanguage() const
{
    return LanguageSetter ? LanguageSetter->GetCurrentLanguage() : ScreenshotLanguage{"en"};
}

ScreenshotAspectRatio ScreenshotTaker::CurrentAspectRatio() const
{
    const auto chosenRatio = AspectRatioSetter ? AspectRatioSetter->GetCurrentAspectRatio() : std::nullopt;
    if (chosenRatio)
        return *chosenRatio;

    const Host::Vector2 screenSize = Host::Stage::Current().Screen().Size();
    return {screenSize.x, screenSize.y};
}

Task<> ScreenshotTaker::TakeScreenshot(std::string fileName)
{
    co_await NextFrame(); // Waits until the current frame is complete.
    QByteArray bytes;
    QBuffer buffer(&bytes);
    if (!Host::Stage::Current().Picture().save(&buffer, "PNG"))
        throw IoException("The picture " + fileName + " cannot be encoded.");

    ScreenshotRepository::SaveScreenshot(fileName, {bytes.data(), static_cast<size_t>(bytes.size())});
}

std::string ScreenshotRepository::DirectoryPath() { return Files().FullPath(Folder); }

void ScreenshotRepository::SaveScreenshot(const std::string& fileName, std::string_view bytes)
{
    const std::string path = Folder + "/" + fileName;
    Files().Write(path, bytes);
    Host::WriteLog(Host::LogKind::Log, "Screenshot saved to: " + Files().FullPath(path));
}

void ScreenshotRepository::DeleteAllScreenshots()
{
    for (const std::string& name : Files().List(Folder))
        Files().Delete(Folder + "/" + name);
}

}

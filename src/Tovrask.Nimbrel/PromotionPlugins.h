#pragma once

#include "Tovrask.Nimbrel/Plugin.h"

namespace Tovrask::Nimbrel
{

// Plugins for advertising and promotion. The game does not use these plugins, but the device's side may send messages
// to them.

class AdPlugin : public Plugin
{
public:
    AdPlugin() : Plugin("getAdManager")
    {
        OnMessage("_OnAdsEnabled", OnAdsEnabledChanged, adsEnabled);
        OnMessage("_OnInterstitialAdLoaded", OnInterstitialAdStatusChanged, /*isLoaded=*/true);
        OnMessage("_OnInterstitialAdClosed", OnInterstitialAdStatusChanged, /*isLoaded=*/false);
        OnMessage("_OnOfflineBannerAdClicked", OnOfflineBannerAdClicked);
        OnMessage("_SetBannerAdHeight", OnBannerAdHeightChanged);
        OnMessage("_SetBannerAdWidth", OnBannerAdWidthChanged);
    }

    Event<bool> OnAdsEnabledChanged;
    Event<bool> OnInterstitialAdStatusChanged; // true if an ad is loaded
    Event<std::string> OnOfflineBannerAdClicked;
    Event<int32_t> OnBannerAdHeightChanged;
    Event<int32_t> OnBannerAdWidthChanged;

    bool AdsEnabled()
    {
        if (!adsEnabled)
            adsEnabled = Call<bool>("isAdsEnabled");
        return *adsEnabled;
    }
    void SetBannerAdVisible(bool visible) { Call("setBannerAdVisible", visible); }
    void SetBannerAdPosition(int32_t position) { Call("setBannerAdPosition", position); }
    void LoadInterstitialAd() { Call("loadInterstitialAd"); }
    void ShowInterstitialAd() { Call("showInterstitialAd"); }

private:
    std::optional<bool> adsEnabled; // empty until the device's side has reported it
};

class VideoAdPlugin : public Plugin
{
public:
    VideoAdPlugin() : Plugin("getAdManager")
    {
        OnMessage("_OnRewardedAdLoaded", OnRewardedAdLoaded);
        OnMessage("_OnRewardedAdClosed", OnRewardedAdClosed);
    }

    Event<> OnRewardedAdLoaded;
    Event<std::string> OnRewardedAdClosed;

    void LoadRewardedAd() { Call("loadRewardedAd"); }
    void ShowRewardedAd() { Call("showRewardedAd"); }
};

class VideoGalleryPlugin : public Plugin
{
public:
    VideoGalleryPlugin() { OnMessage("_SetVideoGalleryReady", OnStatusChanged); }

    Event<bool> OnStatusChanged; // true if the gallery is ready

    void OpenVideoGallery(const std::string& url, const std::string& source) { Call("openVideoGallery", url, source); }
};

// A screen with other games of the same maker.
class ShowboardPlugin : public Plugin
{
public:
    ShowboardPlugin() : Plugin("getShowboardPlugin", "ShowboardPlugin")
    {
        OnMessage("ShowboardAvailable", OnShowboardAvailabilityChanged);
        OnMessage("OpenMinigame", OnMiniGameOpen);
        OnMessage("CloseShowboard", OnShowboardClose);
        OnMessage("ShowboardRewardAvailable", OnShowboardRewardAvailabilityChanged);
        OnMessage("OnInstantRewardClaim", OnInstantRewardClaimed);
    }

    Event<bool> OnShowboardAvailabilityChanged;
    Event<std::string> OnMiniGameOpen;
    Event<> OnShowboardClose;
    Event<bool> OnShowboardRewardAvailabilityChanged;
    Event<std::string> OnInstantRewardClaimed;

    void UpdateMiniGames(const std::string& jsonString) { Call("UpdateMinigames", jsonString); }
    void ToggleSfxSound(bool enable) { Call("ToggleSfxSound", enable); }
    void Open() { Call("ShowShowboard"); }
};

class NewsPlugin : public Plugin
{
public:
    NewsPlugin() : Plugin("getPromoNewsManager", "PromoNewsPlugin")
    {
        OnMessage("SetNewsReady", OnAutoNewsReady);
        OnMessage("UpdateManualNewsButton", OnManualNewsButtonUpdate);
        OnMessage("SetNewsClosed", OnNewsClosed);
        OnMessage("SetManualNewsReady", OnManualNewsReady);
    }

    Event<bool> OnAutoNewsReady;
    Event<std::string> OnManualNewsButtonUpdate;
    Event<bool> OnNewsClosed; // raised when manually opened news is closed
    Event<bool> OnManualNewsReady;

    void InitNews() { Call("initNews"); }
    void OpenManualNews() { Call("openManualNews"); }
    void OpenAutoNews() { Call("openAutoNews"); }
};

}

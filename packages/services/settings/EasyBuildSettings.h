// Settings for store builds: Settings/EasyBuildSettings.json. The running game reads only the version.
// Passwords and team ids are empty here: a store build takes them from the builder's own secrets.
#pragma once
#include "packages/utility/SettingsFile.h"

namespace VelmorGames::EasyBuilder {
// The switches decide whether there is anything to add; the merchant id is only a detail of Apple
// Pay.
struct XcodeCapability {
    bool ApplePay = false;
    std::string ApplePayMerchantId;
    bool GameCenter = false, PushNotifications = false, SignInWithApple = false;
    // The merchant id does not count: with an id but ApplePay false and the other switches off,
    // the result is still true.
    bool IsEmpty() const { return !(ApplePay || GameCenter || PushNotifications || SignInWithApple); }
};
// Members are found through this list, not through the struct itself, so a new field has to be
// added here too.
BOOST_DESCRIBE_STRUCT(XcodeCapability, (),
                      (ApplePay, ApplePayMerchantId, GameCenter, PushNotifications, SignInWithApple))

struct iOSSettings {
    // Both variants start out equal, so Development changes nothing here until one of them is
    // edited.
    std::string ScriptingDefineSymbols = "NO_GAME_SERVICES", ScriptingDefineSymbolsDev = "NO_GAME_SERVICES";
    bool AutomaticallySign = true;
    std::string SigningTeamId;
    // A text, so versions must not be compared with < as they stand: "9.0" would come after
    // "10.0".
    std::string TargetOSVersionString = "10.0";
    bool BackgroundFetch = false, BackgroundRemoteNotification = false;
    bool IsAppTransportSecurity = false;
    std::string ExceptionDomain;
    bool UseAppTrackingTransparency = false;
    std::string AppTrackingTransparencyDescription =
        "Your data allows for the optimization of the in-app ad experience for you.";
    bool ForceAlwaysEmbedStandardLibraries = true, BuildFolderReplace = true;
    bool UseSkAdNetwork = false;
    std::string SkAdNetworkItemsContent;
    XcodeCapability capability;
};
// The nested capability is a described struct of its own, so code that walks these members can
// descend into it.
BOOST_DESCRIBE_STRUCT(iOSSettings, (),
                      (ScriptingDefineSymbols, ScriptingDefineSymbolsDev, AutomaticallySign, SigningTeamId,
                       TargetOSVersionString, BackgroundFetch, BackgroundRemoteNotification,
                       IsAppTransportSecurity, ExceptionDomain, UseAppTrackingTransparency,
                       AppTrackingTransparencyDescription, ForceAlwaysEmbedStandardLibraries,
                       BuildFolderReplace, UseSkAdNetwork, SkAdNetworkItemsContent, capability))

struct AndroidSettings {
    int BuildSystem = 1;
    bool BuildAppBundle = false, BuildAppBundleOnlyCI = true;
    // Unlike those for iOS, both are empty by default.
    std::string ScriptingDefineSymbols, ScriptingDefineSymbolsDev;
    std::string KeystoreName = "Builder/Android Components/Keystore/brisel.keystore";
    std::string KeystorePass, KeyaliasName, KeyaliasPass;
    int TargetSdkVersion = 31;
    bool ExportProject = false;
    int CreateSymbols = 0;
};
BOOST_DESCRIBE_STRUCT(AndroidSettings, (),
                      (BuildSystem, BuildAppBundle, BuildAppBundleOnlyCI, ScriptingDefineSymbols,
                       ScriptingDefineSymbolsDev, KeystoreName, KeystorePass, KeyaliasName, KeyaliasPass,
                       TargetSdkVersion, ExportProject, CreateSymbols))

struct EasyBuildSettings : Utility::SettingsFile<EasyBuildSettings> {
    static constexpr const char* AssetName = "EasyBuildSettings";
    std::string CompanyName = "VelmorGames", ProductName = "Brisel",
                ApplicationIdentifier = "com.velmor.brisel";
    // Nothing here checks the form. "1.2" with code 7 is displayed as "Ver 1.2 (7)".
    std::string BundleVersion = "1.0.0";
    int BundleCode = 1;
    // Development also selects the define symbols in GetAndroidDefineSymbols and
    // GetIosDefineSymbols.
    bool Development = false, DisableSplashScreen = true, ExtraScriptingDefines = true;
    iOSSettings ios;
    AndroidSettings aos;

    std::string GetDisplayBuildVersion() const;  // "Ver 1.0.0 (1)"

    // ---- unused in Brisel
    std::string GetDisplayVersion() const;  // "Ver 1.0.0"
    int GetVersionCode() const { return BundleCode; }
    // The variant is chosen at the time of the call. A reference kept while Development changes
    // still names the earlier variant, so ask again after a change.
    const std::string& GetAndroidDefineSymbols() const;
    const std::string& GetIosDefineSymbols() const;
};
// The base class has no entry in the empty first list; only the fields named here are described.
BOOST_DESCRIBE_STRUCT(EasyBuildSettings, (),
                      (CompanyName, ProductName, ApplicationIdentifier, BundleVersion, BundleCode,
                       Development, DisableSplashScreen, ExtraScriptingDefines, ios, aos))
}  // namespace VelmorGames::EasyBuilder

/*
 * Answers questions about the device, the installed package and the current scene by reading
 * App.Device, ClientSettings and the scene controllers afresh at each call. Nothing is cached
 * here, so an answer can change with the scene or the settings. CollectSystemInfo supplies the
 * device report that the start-up exchange sends with its options request.
 */
using System.Text.RegularExpressions;
using Jorvat.Game.Hangar;
using Jorvat.Game.Hud;
using Jorvat.Game.Platform;

namespace Jorvat.Game.Data;

// Questions about the device, the installed game and the scene on show.
public sealed partial class GameData
{
    public static bool IsHangarScene => HangarController.Instance != null;
    /// <summary>
    /// The hangar's camera comes first, then the battle's; null when neither scene has one.
    /// </summary>
    public static UiCamera? CurSceneGuiCamera => HangarController.Instance?.GuiCamera ?? BattleGUI.Instance?.GuiCamera;
    public static bool IsTargetPlatformForShowingJoysticks => App.Device.HasTouchScreen && WebTools.Page is null;
    public static bool isAndroidGingerBread => GingerBread().IsMatch(App.Device.OperatingSystem);

    /// <summary>
    /// A configured PackageId wins over the edition's store id. Without one, the application ids
    /// must contain CurrentGame, or the lookup throws.
    /// </summary>
    public static string GetBundleId() =>
        ClientSettings.Current.PackageId is { Length: > 0 } id ? id : androidBundleIds[CurrentGame];

    public static string GetBundleVersion() => instance?.playerBundleVersion ?? ClientSettings.Current.Version;

    /// <summary>
    /// The game's own id is answered without asking InstalledGames.
    /// </summary>
    public static bool IsPackageIntalled(string packageId) =>
        packageId == GetBundleId() || InstalledGames.Has(packageId);

    public static string GetLocale() => App.Device.Locale is { Length: > 0 } locale ? locale : "Error";

    /// <summary>The API level in a handheld's operating-system text; 0 elsewhere.</summary>
    public static int GetSDKLevel()
    {
        if (App.Device.Kind != DeviceKind.Handheld)
            return 0;
        // A text without "API-" yields an empty group, not an exception; the parse below then
        // fails and the method logs and returns 0. "API-28" yields "28".
        var digits = ApiLevel().Match(App.Device.OperatingSystem).Groups[1].Value;
        // NumberStyles.None admits digits only, with no sign or spaces.
        if (int.TryParse(digits, System.Globalization.NumberStyles.None, null, out var level))
            return level;
        DT.LogError("Не смогли определить Android API Level. apiLevelString = {0}", digits);
        return 0;
    }

    public static Dictionary<string, object?> CollectSystemInfo() =>
        new()
        {
            ["deviceType"] = App.Device.Kind,
            ["deviceModel"] = App.Device.Model,
            ["systemMemorySize"] = App.Device.MemoryMegabytes,
            ["processorType"] = App.Device.Processor,
            ["processorCount"] = App.Device.ProcessorCores,
            ["processorFrequency"] = App.Device.ProcessorMegahertz,
            ["graphicsDeviceType"] = App.Device.GraphicsInterface,
            ["graphicsDeviceName"] = App.Device.GraphicsDevice,
            ["graphicsMemorySize"] = App.Device.GraphicsMemoryMegabytes,
            ["graphicsShaderLevel"] = App.Device.ShaderLevel,
            ["operatingSystem"] = App.Device.OperatingSystem,
        };

    [GeneratedRegex("API-(..)")]
    private static partial Regex ApiLevel();

    [GeneratedRegex(@"Android.*?2\.3\.\d")]
    private static partial Regex GingerBread();
}

using System.Globalization;
using Jorvat.Game.Analytics;
using Jorvat.Game.Backend;
using Jorvat.Game.Battle;
using Jorvat.Game.Platform;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Data;

/// <summary>The server's options and the state that the whole game shares. One lives from start-up to exit.</summary>
public sealed partial class GameData : Component
{
    const int QuitDelayMilliseconds = 1000;

    public static GameData? instance;

    /// <summary>How numbers are shown to the player. Everything else is parsed and formatted culture-neutrally.</summary>
    public static CultureInfo cultureInfo = CultureInfo.InvariantCulture;

    static bool inited;

    /// <summary>The key that signs requests and answers; shared with the backend.</summary>
    public string? AuthenticationKey = ClientSettings.Current.SigningKey;
    public string playerBundleVersion = ClientSettings.Current.Version;
    public string forcedGUID = "";

    SceneObject? pushNotifications;

    public static IMailRuData? GameCentre { get; set; }

    /// <summary>The grade of interface art that suits this screen and memory: "1x" or "2x".</summary>
    public static string AssetPlatform { get; private set; } = "1x";

    /// <summary>A battle is registered with the backend; the profile cannot be saved meanwhile.</summary>
    public static bool InBattle { get; set; }

    public static void Init()
    {
        if (inited)
            return;
        var quality = Stage.Find("QualityManager") ?? Resources.LoadTemplate("Common/QualityManager")?.Instantiate();
        quality?.Name = "QualityManager";
        inited = true;
        Log.Warning($"Edition: {CurrentGame}");
    }

    /// <summary>Ends the start-up with a box whose only button quits. The next start asks for the region again.</summary>
    public static void CriticalError(string text)
    {
        KorvixSplashScreen.SetActiveWaitingIndicator(false);
        MessageBox.Show(MessageBox.Type.Critical, text);
        ServerChooser.ClearChoose();
    }

    /// <summary>Returns at once; the game ends a second later, so that requests under way can still leave.</summary>
    public static void QuitGame()
    {
        Log.Info("GameData.QuitGame()");
        QuitSoon().Forget();

        static async Task QuitSoon()
        {
            await Frames.Delay(QuitDelayMilliseconds);
            App.Quit();
        }
    }

    protected override void OnCreated()
    {
        if (!this.BecomeSole(ref instance))
            return;
        this.Listen(EventId.ReloadGame, StartInit);
        this.Listen(EventId.AfterHangarInit, OnHangarInit);
        this.Listen(EventId.ProfileServerChoosed, StartInit, priority: 1);
        AssetPlatform = Screen.Width >= 1050 && App.Device.MemoryMegabytes >= 700 ? "2x" : "1x";
        Log.Info($"Asset platform {AssetPlatform}");
        Init();
        RegisterRelayTypes();
        ChooseCultures();
    }

    protected override void OnDestroyed()
    {
        if (!ReferenceEquals(instance, this))
            return;
        deltaToRealTimeSinceStartup = currentTimeStamp - Time.RealPrecise;
        instance = null;
    }

    static void RegisterRelayTypes()
    {
        Multiplayer.RegisterType<Dispatcher.RelayEventAdapter>(
            65,
            Dispatcher.RelayEventAdapter.SerializeAdapter,
            Dispatcher.RelayEventAdapter.DeserializeAdapter
        );
        Multiplayer.RegisterType<TankData>(84, TankData.Serialize, TankData.Deserialize);
        Multiplayer.RegisterType<BonusItem.BonusInfo>(
            66,
            BonusItem.BonusInfo.Serialize,
            BonusItem.BonusInfo.Deserialize
        );
        Multiplayer.RegisterType<PlayerDisconnectInfo>(
            68,
            PlayerDisconnectInfo.Serialize,
            PlayerDisconnectInfo.Deserialize
        );
        Multiplayer.RegisterType<RoomCountryInfo>(82, RoomCountryInfo.Serialize, RoomCountryInfo.Deserialize);
    }

    static void ChooseCultures()
    {
        var own = FindCulture(GetLocale());
        if (own is not null)
            Log.Info($"Loaded locale {GetLocale()}");
        // A system without culture data has the invariant culture only. The fonts lack the marks and separators that
        // go with scripts written from right to left.
        cultureInfo =
            (own?.TextInfo.IsRightToLeft == true ? null : own) ?? FindCulture("en-US") ?? CultureInfo.InvariantCulture;
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
    }

    static CultureInfo? FindCulture(string name)
    {
        try
        {
            return CultureInfo.GetCultureInfo(name, predefinedOnly: true);
        }
        catch (CultureNotFoundException)
        {
            return null;
        }
    }

    void OnHangarInit(EventId id, EventInfo? info)
    {
        if (pushNotifications != null || Resources.LoadTemplate(PushNotifications.TemplatePath) is not { } template)
            return;
        pushNotifications = template.Instantiate();
        pushNotifications.Name = "PushNotifications";
        pushNotifications.IsPersistent = true;
    }
}

using Jorvat.Engine.Hosting;
using Jorvat.Engine.Input;
using Jorvat.Engine.Routines;
using Jorvat.Engine.Scenes;
using Jorvat.Engine.Storage;
using Jorvat.Engine.Web;

namespace Jorvat.Engine.Running;

/// <summary>The running program: its host, its focus and its end.</summary>
public static class App
{
    public const int HighestFrameRate = 60;

    static bool quitCancelled;

    /// <summary>The player wants to close the window. A handler may call <see cref="CancelQuit"/>.</summary>
    public static event Action? QuitRequested;
    public static event Action? Quitting;
    public static event Action<bool>? FocusChanged;

    /// <summary>No browser started for this page.</summary>
    public static event Action<Uri>? PageNotOpened;

    public static HostServices Host => HostServices.Current;
    public static DeviceFacts Device => Host.Device;
    public static string ProductName { get; set; } = "";
    public static bool IsDevelopmentBuild { get; set; }
    public static string DataFolder => Host.DataFolder;
    public static string CacheFolder => Directory.CreateDirectory(Path.Combine(DataFolder, "cache")).FullName;
    public static bool HasFocus { get; private set; } = true;

    /// <summary>The host ends its loop after the present frame and calls <see cref="Stop"/>.</summary>
    public static bool HasQuit { get; private set; }

    /// <summary>The most frames a second that the host should run; zero or less means the highest.</summary>
    public static int FrameRate
    {
        get;
        set => field = value is > 0 and < HighestFrameRate ? value : HighestFrameRate;
    } = HighestFrameRate;

    public static void Start(HostServices services)
    {
        HostServices.Current = services;
        Time.Start(services.Clock);
        Rng.Source = new(services.Seed);
        SettingsStore.Open(Directory.CreateDirectory(services.DataFolder).FullName);
    }

    /// <summary>Tells every component, destroys all objects and saves the settings.</summary>
    public static void Stop() =>
        FrameLoop.Inside(() =>
        {
            HasQuit = true;
            Component.AnnounceQuitting();
            Log.Guard(() => Quitting?.Invoke());
            Stage.Clear();
            SettingsStore.Save();
        });

    public static void Quit() => HasQuit = true;

    public static void RequestQuit()
    {
        quitCancelled = false;
        Log.Guard(() => QuitRequested?.Invoke());
        HasQuit |= !quitCancelled;
    }

    public static void CancelQuit() => quitCancelled = true;

    /// <summary>For hosts whose system suspends programs.</summary>
    public static void AnnouncePause(bool paused) => Component.AnnouncePause(paused);

    /// <summary>Opens a web page. Anything but an absolute http or https address is logged and refused.</summary>
    /// <param name="then">Runs once the page is open, or once <see cref="PageNotOpened"/> has told of the failure.</param>
    public static bool OpenUrl(string? address, Action? then = null)
    {
        if (WebCall.TryParseAddress(address, out var page))
            Browse(page, then).Forget();
        else
            Log.Warning("Refused to open an address that is not http or https.");
        return page is not null;
    }

    /// <summary>A sleeping computer tells nobody, so the pause is announced afterwards; the clock shows when it began.</summary>
    internal static void AnnounceSleep()
    {
        Time.MakeUpForSleep(static () => AnnouncePause(true));
        AnnouncePause(false);
    }

    internal static void ReadWindow()
    {
        Host.Window.ReadEvents();
        InputQueue.Apply();
        if (HasFocus == Host.Window.HasFocus)
            return;
        HasFocus = !HasFocus;
        Log.Guard(FocusChanged, HasFocus);
        Component.AnnounceFocus(HasFocus);
    }

    static async Task Browse(Uri page, Action? then)
    {
        if (!await Host.OpenPage(page))
            PageNotOpened?.Invoke(page);
        then?.Invoke();
    }
}

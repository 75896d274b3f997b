using Jorvat.Engine.Running;
using Jorvat.Engine.Storage;
using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.Platform;
using Jorvat.Relay.Transports;

namespace Jorvat.Playtest;

/// <summary>One player's game in a <see cref="Testbed"/>, played by steps. A fault in its log ends the run.</summary>
public sealed class GameClient : IDisposable
{
    readonly Testbed testbed;
    readonly ClientOptions options;
    readonly int seed;
    readonly ScratchFolder folder = new();
    readonly List<MemoryLink> links = [];
    IsolatedClient? process;
    Func<string?>? tick;
    Func<bool>? isBusy;
    DateTimeOffset wakesAt;

    internal GameClient(Testbed testbed, ClientOptions options, int seed)
    {
        (this.testbed, this.options, this.seed) = (testbed, options, seed);
        Web = new(testbed, options.Player);
        Clock = new(testbed.Clock);
        Launch();
        if (!options.ChoosesServer)
            Do(() => SettingsStore.SetInt(ServerChooser.PREFS_KEY, (int)WorldRegion.Europe));
        if (options.Player == Jorvat.Server.PlayerPreset.Veteran)
            Do(Seat.RememberVeteran);
    }

    public WebLine Web { get; }
    public DeviceClock Clock { get; }
    public string DataFolder => folder.Path;
    public bool IsRunning => process is not null;
    public bool IsBusy => isBusy?.Invoke() == true;

    /// <summary>The addresses that the game opened in the browser.</summary>
    public List<Uri> OpenedPages { get; } = [];

    /// <summary>A logged fault that holds one of these texts is expected and ends nothing.</summary>
    public List<string> ExpectedFaults { get; } = [];

    IsolatedClient Process => process ?? throw new PlaytestException("The game is not running.");

    /// <summary>Plays steps such as "until page MainMenu click btnPlay" to their end; all clients get the frames.</summary>
    public GameClient Play(string steps) => Play(Script.Words(steps));

    public GameClient Play(string[] words)
    {
        Begin(words);
        while (IsBusy)
            testbed.Tick();
        return this;
    }

    /// <summary>Queues steps without playing them, so that several clients can act at once.</summary>
    public void Begin(string steps) => Begin(Script.Words(steps));

    /// <summary>Reads a value inside the client; see <see cref="IsolatedClient"/> for what can cross.</summary>
    public T Get<T>(Func<T> read) => Process.Get(read, InsideFrame);

    public void Do(Action act) => Process.Do(act, InsideFrame);

    /// <summary>Lets time pass until the condition holds inside the client.</summary>
    public void Until(Func<bool> condition, double limitSeconds = 120)
    {
        for (var end = testbed.Clock.GetUtcNow().AddSeconds(limitSeconds); !Get(condition); testbed.Tick())
            if (testbed.Clock.GetUtcNow() > end)
                throw new PlaytestException($"Still waiting after {limitSeconds} s.\n{Get(ScreenReport.Describe)}");
    }

    /// <summary>Ends the game in order, as closing its window does.</summary>
    public void Quit()
    {
        var fault = Process.Get(Seat.Stop);
        Kill();
        if (fault is not null)
            throw new PlaytestException(fault);
    }

    /// <summary>Ends the game with no goodbye to anyone.</summary>
    public void Kill()
    {
        CutLinks();
        process?.Do(Seat.CloseWindow);
        process?.Dispose();
        process = null;
        tick = null;
        isBusy = null;
    }

    /// <summary>Starts the game again from the same player's folder, after quitting if it is still running.</summary>
    public GameClient Restart()
    {
        if (IsRunning)
            Quit();
        Launch();
        return this;
    }

    public void Dispose()
    {
        Kill();
        folder.Dispose();
    }

    /// <summary>Closes the lid in the middle of whatever the player does. The other clients play on, and the relay gives him up.</summary>
    public void Sleep(double seconds)
    {
        CutLinks();
        wakesAt = testbed.Clock.GetUtcNow().AddSeconds(seconds);
    }

    /// <summary>Pulls the cable to the relay. New connections work.</summary>
    public void CutLinks()
    {
        links.ForEach(link => link.Cut());
        links.Clear();
    }

    internal void Tick()
    {
        if (testbed.Clock.GetUtcNow() >= wakesAt && tick?.Invoke() is { } fault)
            throw new PlaytestException(fault);
    }

    static void InsideFrame(Action action) => FrameLoop.Inside(action);

    void Begin(string[] words)
    {
        if (Process.Get(() => Script.Queue(words)) is { } mistake)
            throw new PlaytestException(mistake);
    }

    MemoryLink Connect()
    {
        links.Add(testbed.Network.Connect());
        if (!testbed.IsServerUp)
            links[^1].Cut();
        return links[^1];
    }

    void Launch()
    {
        // Only locals can be carried into the client.
        var (dataFolder, clock, randomSeed, web) = (DataFolder, (TimeProvider)Clock, seed, (HttpMessageHandler)Web);
        var (width, height, touch, locale) = (options.Width, options.Height, options.TouchScreen, options.Locale);
        var (print, verbose, expectedFaults, openedPages) = (
            options.Print,
            options.Verbose,
            ExpectedFaults,
            OpenedPages
        );
        var (hasCard, hasBrowser) = (options.HasGraphicsCard, options.HasBrowser);
        var (practice, solo) = (options.PracticeNetworks, options.IsSolo);
        var connect = Connect;
        Action<double> sleep = Sleep;

        process = new();
        process.Do(() =>
        {
            Seat.Print = print;
            Seat.Verbose = verbose;
            Seat.ExpectedFaults = expectedFaults;
            Seat.Sleep = sleep;
            Multiplayer.Transport = connect;
            if (practice)
                ClientSettings.Current.UsePracticeNetworks();
            ClientSettings.Current.IsSolo = solo;
            Seat.Start(
                new()
                {
                    DataFolder = dataFolder,
                    Clock = clock,
                    Seed = randomSeed,
                    Web = web,
                    OpenPage = page =>
                    {
                        openedPages.Add(page);
                        return Task.FromResult(hasBrowser);
                    },
                    Window = new Desktop.Windowing.PictureWindow(width, height),
                    Device = new()
                    {
                        HasTouchScreen = touch,
                        HasGraphicsCard = hasCard,
                        Locale = locale,
                    },
                }
            );
        });
        tick = process.Get(() => (Func<string?>)Seat.Tick);
        isBusy = process.Get(() => (Func<bool>)Script.IsBusy);
    }
}

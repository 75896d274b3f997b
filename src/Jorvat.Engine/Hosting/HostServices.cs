namespace Jorvat.Engine.Hosting;

/// <summary>All that the engine asks of the world outside. The defaults make the headless host.</summary>
public sealed record HostServices
{
    static readonly string ShippedContent = Path.Combine(AppContext.BaseDirectory, "Content");

    static HostServices? current;

    /// <summary>The host that the engine was started with.</summary>
    internal static HostServices Current
    {
        get => current ?? throw new InvalidOperationException("The engine has not been started.");
        set => current = value;
    }

    /// <summary>Known before the start too, since a text may have to say why there is none.</summary>
    internal static string CurrentContentFolder => current?.ContentFolder ?? ShippedContent;

    /// <summary>The player's own files: settings, cache and logs.</summary>
    public required string DataFolder { get; init; }

    /// <summary>The files that ship with the game.</summary>
    public string ContentFolder { get; init; } = ShippedContent;

    public TimeProvider Clock { get; init; } = new ManualClock();
    public int Seed { get; init; } = 1;
    public IWindow Window { get; init; } = new HeadlessWindow();
    public DeviceFacts Device { get; init; } = new();

    /// <summary>With none, no web call gets an answer.</summary>
    public HttpMessageHandler? Web { get; init; }

    /// <summary>Replaces a file by a text that survives a power cut. It may do so a little later, as a disk can take seconds.</summary>
    public Action<string, string> KeepOnDisk { get; init; } = static (path, text) => WholeFile.Replace(path, text);

    /// <summary>Gives memory that is no longer used back to the system. It stops the whole process for a moment.</summary>
    public Action ReclaimMemory { get; init; } = () => { };

    /// <summary>Shows a page in the browser, and tells whether one started. It is only ever given http and https addresses.</summary>
    public Func<Uri, Task<bool>> OpenPage { get; init; } = _ => Task.FromResult(true);
}

namespace Jorvat.Game.Ui;

public sealed partial class GUIPager
{
    /// <summary>In seconds. What comes by itself can hardly be read sooner.</summary>
    const double ShortestLook = 0.8;

    static double surprisedAt = double.NegativeInfinity;

    /// <summary>Whether something to read has just come by itself. Who presses a key then means what was there before.</summary>
    public static bool HasSurprised => Time.RealPrecise < surprisedAt + ShortestLook;

    /// <summary>Pages that wait until the player is back on the main menu.</summary>
    public static Queue<QueueablePage> PagesQueue { get; } = [];

    /// <summary>Work that waits for the main menu too, behind all pages.</summary>
    public static Queue<Action> ActionsQueue { get; } = [];

    public static void EnqueuePage(
        string pageName,
        bool addToHistory = true,
        bool showBlackAlphaLayer = false,
        int voiceEventId = NoVoice
    )
    {
        if (Instance?.Find(pageName) is not { } page)
        {
            Log.Error($"Pages doesn't have {pageName} page");
            return;
        }
        PagesQueue.Enqueue(new(page, new(addToHistory, showBlackAlphaLayer, voiceEventId)));
        Trace($"Page {pageName} enqueued");
    }

    public static void EnqueueAction(Action? action)
    {
        if (action is null)
            return;
        ActionsQueue.Enqueue(action);
        Trace("Action enqueued");
    }

    public static bool QueueContainsPage(string pageName) => PagesQueue.Any(queued => queued.Page.name == pageName);

    public static void SetActivePage(QueueablePage queuedPage)
    {
        var (page, options) = queuedPage;
        if (page.queueablePage == null)
            Log.Error($"IQueuedPage castable component's GO for page {page.name} is not set in GUIPager!");
        var hooks = page.queueablePage?.Get<IQueueablePage>();
        hooks?.BeforeActivation();
        SetActivePage(page.name, options.AddToHistory, options.ShowBlackAlphaLayer, options.VoiceEventId);
        Surprise();
        hooks?.Activated();
    }

    /// <summary>Also for what takes the place of something else on the same page.</summary>
    public static void Surprise() => surprisedAt = Time.RealPrecise;

    static IEnumerator DrainQueues()
    {
        while (true)
        {
            if (ActivePageName is null or "" or MainMenu)
                Log.Guard(DeliverNext);
            yield return Wait.NextFrame;
        }
    }

    static void DeliverNext()
    {
        if (PagesQueue.TryDequeue(out var queued))
        {
            Trace($"Setting active queuedPage: {queued.Page.name}");
            SetActivePage(queued);
        }
        else if (ActionsQueue.TryDequeue(out var action))
        {
            Trace($"Executing action: {action.Method.Name}");
            action();
        }
    }
}

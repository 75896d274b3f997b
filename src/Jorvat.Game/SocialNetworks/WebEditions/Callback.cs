namespace Jorvat.Game.SocialNetworks;

/// <summary>A number under which the page answers, and what is then to be done.</summary>
public sealed class Callback
{
    public const long UNSET_HTML_EVENT_ID = -100;

    static long nextId;

    public readonly long id = nextId++;
    public Action<object?, Callback>? action;
    public CallbackType type;

    /// <summary>The page's own id for the listener that feeds this callback.</summary>
    public long mailruEventId;

    public Callback() => Reset();

    public void Reset()
    {
        Log.Info($"reset callback id={id}");
        type = CallbackType.UNKNOWN;
        action = null;
        mailruEventId = UNSET_HTML_EVENT_ID;
    }
}

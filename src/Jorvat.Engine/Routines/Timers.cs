using Jorvat.Engine.Hosting;
using Jorvat.Engine.Scenes;

namespace Jorvat.Engine.Routines;

/// <summary>
/// Calls in game time. None fires inside the call that sets it. A timer ends when it is disposed or when its owner is
/// destroyed.
/// </summary>
public static class Timers
{
    static readonly List<Entry> Entries = [];

    public static IDisposable After(float seconds, Action action, SceneEntity? owner = null) =>
        Add(new(action, owner, null) { DueAt = Time.NowPrecise + seconds });

    /// <summary>Fires at most once a frame; calls missed in a long frame are dropped.</summary>
    public static IDisposable Every(
        float seconds,
        Action action,
        SceneEntity? owner = null,
        float? firstAfter = null
    ) => Add(new(action, owner, seconds) { DueAt = Time.NowPrecise + (firstAfter ?? seconds) });

    public static IDisposable EveryFrame(Action action, SceneEntity? owner = null) => Every(0, action, owner);

    /// <summary>Reads a value once a frame and reports each change; the value it has now is not reported.</summary>
    public static IDisposable Watch<T>(Func<T> read, Action<T> changed, SceneEntity? owner = null)
    {
        var last = read();
        return EveryFrame(
            () =>
            {
                var value = read();
                if (!EqualityComparer<T>.Default.Equals(value, last))
                    changed(last = value);
            },
            owner
        );
    }

    internal static void Cancel(SceneEntity owner, Action? action)
    {
        foreach (var entry in Entries)
            if (entry.Matches(owner, action))
                entry.Dispose();
    }

    internal static bool IsPending(SceneEntity owner, Action action) =>
        Entries.Exists(entry => entry.Matches(owner, action));

    internal static void FireDue()
    {
        for (int i = 0, count = Entries.Count; i < count; i++)
            Entries[i].FireIfDue();
        Entries.RemoveAll(static entry => !entry.IsLive);
    }

    static Entry Add(Entry entry)
    {
        Entries.Add(entry);
        return entry;
    }

    sealed class Entry(Action action, SceneEntity? owner, float? interval) : IDisposable
    {
        bool ended;

        public double DueAt { get; set; }
        public bool IsLive => !ended && owner?.IsDestroyed != true;

        public bool Matches(SceneEntity whose, Action? what) =>
            IsLive && ReferenceEquals(owner, whose) && (what is null || what == action);

        public void FireIfDue()
        {
            if (!IsLive || !Time.HasReached(DueAt))
                return;
            ended = interval is null;
            DueAt += interval ?? 0;
            if (DueAt < Time.NowPrecise)
                DueAt = Time.NowPrecise + (interval ?? 0);
            Log.Guard(action, owner);
        }

        public void Dispose() => ended = true;
    }
}

namespace Jorvat.Engine.Routines;

/// <summary>Timers, watchers and the like that are released together. It can be filled again afterwards.</summary>
public sealed class Subscriptions : IDisposable
{
    readonly List<IDisposable> members = [];

    public int Count => members.Count;

    public void Add(IDisposable member) => members.Add(member);

    public void Dispose()
    {
        IDisposable[] released = [.. members];
        members.Clear();
        foreach (var member in released)
            member.Dispose();
    }
}

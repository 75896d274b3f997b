namespace Jorvat.Bench.Hoarding;

/// <summary>Takes one thing of which the server has only so many, keeps it, and comes back for another when he has lost it.</summary>
abstract class Holder : IDisposable
{
    const int PauseMs = 500;

    /// <summary>To connect, and to ask.</summary>
    const int TriesWithoutPause = 2;

    int tries;
    long nextTry;

    public bool HasIt { get; private set; }
    public int Losses { get; private set; }

    public void Update()
    {
        var hadIt = HasIt;
        HasIt = Keep();
        if (hadIt && !HasIt)
            Losses++;
        if (HasIt || Environment.TickCount64 < nextTry || !TryTake())
            return;
        if (++tries >= TriesWithoutPause)
            nextTry = Environment.TickCount64 + PauseMs;
    }

    public abstract void Dispose();

    /// <summary>Whether he has it still.</summary>
    protected abstract bool Keep();

    /// <summary>Called until he has it. False while he can do nothing but wait.</summary>
    protected abstract bool TryTake();
}

namespace Jorvat.Game.Presentation;

/// <summary>A pooled effect: it plays when it is taken, and goes back by itself when it is over.</summary>
public abstract class Effect : PoolObject
{
    /// <summary>Its taker gives it back.</summary>
    public bool dontReturnAfterStop;

    Routine? playing;

    public abstract bool IsPlaying { get; }

    public abstract void Play();

    public abstract void Stop();

    public override void OnTakenFromPool()
    {
        if (dontReturnAfterStop)
            Play();
        else
            playing = StartRoutine(Playing());
    }

    public override void OnReturnedToPool()
    {
        // Left running, the routine would give the effect back again from under its next taker.
        playing?.Stop();
        Stop();
    }

    public override void OnPreWarm() => ReturnObject();

    /// <summary>Ends it early.</summary>
    public void GiveBack() => ReturnObject();

    IEnumerator Playing()
    {
        Play();
        while (IsPlaying)
            yield return null;
        ReturnObject();
    }
}

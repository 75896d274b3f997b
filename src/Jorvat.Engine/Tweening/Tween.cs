using Jorvat.Engine.Scenes;

namespace Jorvat.Engine.Tweening;

/// <summary>A value that changes over time. It runs from the moment it is made.</summary>
public sealed partial class Tween
{
    public const int Endless = -1;

    readonly float seconds;
    readonly Func<Action<float>> begin;
    Action<float>? show;
    Action? completed;
    SceneObject? owner;
    Ease ease;
    float delay,
        elapsed;
    int loops = 1;
    bool thereAndBack;

    /// <param name="begin">Runs when the delay is over, reads the start value, and gives what shows a share of the way.</param>
    Tween(float seconds, Func<Action<float>> begin)
    {
        this.seconds = MathF.Max(seconds, 0);
        this.begin = begin;
        Running.Add(this);
    }

    public bool IsActive { get; private set; } = true;

    float Length => loops == Endless ? float.PositiveInfinity : delay + seconds * loops;

    public Tween Eased(Ease curve) => With(ease = curve);

    public Tween After(float delaySeconds) => With(delay = delaySeconds);

    /// <summary>Runs <paramref name="times"/> passes in all; there and back are two.</summary>
    public Tween Loop(int times = Endless, bool thereAndBack = false)
    {
        loops = times;
        return With(this.thereAndBack = thereAndBack);
    }

    /// <summary>Ends silently once that object is destroyed, and is found by <see cref="KillAll"/>.</summary>
    public Tween OwnedBy(SceneObject target) => With(owner = target);

    public Tween OnCompleted(Action action) => With(completed += action);

    /// <summary>Jumps to the end. An endless tween has none and goes on.</summary>
    public void Complete()
    {
        if (loops != Endless)
            Seek(Length);
    }

    /// <summary>Stops where it is.</summary>
    public void Kill() => IsActive = false;

    Tween With<T>(T _) => this;

    void Seek(float time)
    {
        if (owner is { IsDestroyed: true })
            IsActive = false;
        if (!IsActive)
            return;
        elapsed = time;
        Show(time);
        if (time < Length)
            return;
        IsActive = false;
        completed?.Invoke();
    }

    void Show(float time)
    {
        if (time < delay)
            return;
        var over = time >= Length || seconds == 0;
        var passes = over ? loops : (time - delay) / seconds;
        var pass = over ? loops - 1 : (int)passes;
        var share = passes - pass;
        (show ??= begin())(ease.At(thereAndBack && pass % 2 == 1 ? 1 - share : share));
    }
}

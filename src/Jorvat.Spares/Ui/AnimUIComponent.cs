namespace Jorvat.Spares.Ui;

/// <summary>One step of an <see cref="AnimUIController"/>. Its duration is animation time; its delays are seconds.</summary>
public sealed record AnimUIComponent(
    SceneObject Target,
    AnimUIComponent.AnimMode Mode,
    float Duration,
    float Speed = 1,
    bool Reverse = false,
    float DelayBefore = 0,
    float DelayAfter = 0
)
{
    public enum AnimMode
    {
        Blink,
        Rotator,
        Bounce,
        Shake,
        Scaling,
    }
}

namespace Jorvat.Engine.Tweening;

/// <summary>How a tween spends its time.</summary>
public enum Ease
{
    OutQuad,
    Linear,
    InQuad,
    InOutQuad,
    InQuart,
    OutQuart,
    InSine,
    OutSine,
    InOutSine,

    /// <summary>Overshoots a little and comes back.</summary>
    OutBack,
}

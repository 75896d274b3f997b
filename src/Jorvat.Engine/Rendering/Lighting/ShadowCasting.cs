namespace Jorvat.Engine.Rendering;

/// <summary>Which of the sun's two shadow maps a thing is drawn into.</summary>
public enum ShadowCasting
{
    None,

    /// <summary>Drawn anew each frame, near the camera only, and not on the lowest quality levels.</summary>
    Moving,

    /// <summary>Drawn once for the whole map. Only for what never moves or vanishes: each change redraws them all.</summary>
    Still,
}

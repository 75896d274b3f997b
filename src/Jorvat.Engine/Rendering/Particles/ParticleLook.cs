namespace Jorvat.Engine.Rendering;

/// <summary>How a particle is drawn. None of them needs a texture.</summary>
public enum ParticleLook
{
    /// <summary>A sunlit puff with a ragged edge.</summary>
    Smoke,

    /// <summary>A soft ball that adds light.</summary>
    Fire,

    /// <summary>Adds light, and is stretched along its motion.</summary>
    Spark,

    /// <summary>A small, solid, tumbling piece: earth, splinters, snow, drops.</summary>
    Chip,
}

// Provisional: holds only what its callers need so far.

namespace Jorvat.Game.Presentation.Sounds;

/// <summary>The sources of one channel of sound.</summary>
public sealed class AudioDispatcherEntity
{
    public enum Channel
    {
        Master,
        Voice,
        Crash,
        SpatialBlendOff,
    }
}

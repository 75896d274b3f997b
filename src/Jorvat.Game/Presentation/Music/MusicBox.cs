// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Presentation.Music;

/// <summary>Plays the music, across scenes.</summary>
public sealed class MusicBox : Component
{
    public static MusicBox? Instance { get; private set; }
    public static float Volume { get; set; }

    protected override void OnCreated() => (Instance, SceneObject.IsPersistent) = (this, true);

    public static void Play() { }

    public static void Stop() { }
}

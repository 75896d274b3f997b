using Jorvat.Engine.Scenes;

namespace Jorvat.Engine.Audio;

/// <summary>The ears. Of several the one enabled last hears; with none, no sound fades with distance.</summary>
public sealed class AudioListener : Component
{
    static readonly List<AudioListener> Listening = [];

    public static AudioListener? Current => Listening.Count > 0 ? Listening[^1] : null;

    protected override void OnEnabled() => Listening.Add(this);

    protected override void OnDisabled() => Listening.Remove(this);
}

using Jorvat.Game.Tools;

namespace Jorvat.Game.Presentation;

/// <summary>Muffles its source while terrain or a building stands between it and the camera.</summary>
public sealed class AudioObstacleCutoff : Component
{
    public const float INITIAL_FREQUENCY = 21_990;

    /// <summary>Seconds. A shorter clip would be over before a glide was heard.</summary>
    public const float INSTANT_CUTOFF_CLIP_LENGTH = 4;

    public float speed = 1.5f;
    public float minFrequency = 4186;

    AudioSource source = null!;
    int mask;

    protected override void OnCreated()
    {
        source = SceneObject.Require<AudioSource>();
        mask = MiscTools.GetLayerMask(Layer.Key.Default, Layer.Key.Terrain);
    }

    protected override void OnFrame()
    {
        if (source is not { IsPlaying: true, Clip: { } clip } || Camera.Main is not { } camera)
            return;
        var isBlocked = Casts.Line(SceneObject.Position, camera.SceneObject.Position, out _, mask, triggers: false);
        var target = isBlocked ? minFrequency : INITIAL_FREQUENCY;
        source.LowPassCutoff =
            clip.Length < INSTANT_CUTOFF_CLIP_LENGTH
                ? target
                : Maths.MoveTowards(source.LowPassCutoff, target, speed * INITIAL_FREQUENCY * Time.Delta);
    }
}

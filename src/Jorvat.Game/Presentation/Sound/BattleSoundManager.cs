namespace Jorvat.Game.Presentation;

/// <summary>Plays the clicks of the battle's interface at the listener.</summary>
public sealed class BattleSoundManager : Component
{
    public required AudioClip buttonClickSound;
    public required AudioClip checkBoxSound;
    public required AudioClip smallArrowSound;

    public static BattleSoundManager? Instance => Sole<BattleSoundManager>.Instance;

    /// <summary>The frame of the last click.</summary>
    public int LastFrame { get; private set; } = -1;

    public void PlaySound(AudioClip? clip)
    {
        if (clip is null)
            return;
        AudioDispatcher.PlayClipAtPosition(clip, AudioListener.Current?.SceneObject);
        LastFrame = Time.FrameCount;
    }

    protected override void OnCreated() => Sole<BattleSoundManager>.Instance = this;
}

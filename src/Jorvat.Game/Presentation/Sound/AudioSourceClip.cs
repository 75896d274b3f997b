namespace Jorvat.Game.Presentation;

/// <summary>A source that the dispatcher has made.</summary>
public sealed class AudioSourceClip : AudioDispatcherEntity
{
    public const float RECENTLY_DURATION = 20;

    public override bool IsPlayedRecently => Time.Now < lastPlayed + RECENTLY_DURATION;
}

namespace Jorvat.Game.Platform;

/// <summary>What has become of an advert.</summary>
public enum AdvertNews
{
    Loaded,
    LoadFailed,
    Displayed,
    DisplayFailed,

    /// <summary>Comes before <see cref="Hidden"/>.</summary>
    RewardEarned,
    Hidden,
}

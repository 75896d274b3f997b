namespace Jorvat.Game.Platform;

/// <summary>Supplies and shows adverts. Its events come on the main thread, never from within a call.</summary>
public interface IAdvertNetwork
{
    /// <summary>With whether the start succeeded.</summary>
    event Action<bool>? Started;

    /// <summary>With the advert's unit id.</summary>
    event Action<AdvertKind, string, AdvertNews>? Reported;

    bool IsStarted { get; }

    void Start(string key);

    bool IsReady(string unit);

    /// <summary>Ends in <see cref="AdvertNews.Loaded"/> or <see cref="AdvertNews.LoadFailed"/>.</summary>
    void Load(AdvertKind kind, string unit);

    /// <summary>Ends in <see cref="AdvertNews.Hidden"/> or <see cref="AdvertNews.DisplayFailed"/>, exactly once.</summary>
    void Show(AdvertKind kind, string unit);
}

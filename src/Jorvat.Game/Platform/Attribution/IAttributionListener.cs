namespace Jorvat.Game.Platform;

/// <summary>What an attribution service tells the game. The data are JSON texts.</summary>
public interface IAttributionListener
{
    void OnConversionData(string data);

    void OnConversionDataFailed(string error);

    void OnAppOpenAttribution(string data);

    void OnAppOpenAttributionFailed(string error);

    /// <summary>What older versions of a service call in place of <see cref="OnConversionData"/>.</summary>
    void OnLegacyConversionData(string data);
}

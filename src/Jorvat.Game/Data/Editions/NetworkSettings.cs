namespace Jorvat.Game.Data;

/// <summary>Where a social network is reached, and what the game and its group are called there.</summary>
/// <param name="Endpoint">The address below which its methods and pages lie, without a closing slash.</param>
public sealed record NetworkSettings(string Endpoint = "", int AppId = 0, int GroupId = 0)
{
    public static readonly NetworkSettings None = new();

    public bool HasEndpoint => Endpoint != "";
}

using Jorvat.Game.Data;

namespace Jorvat.Game.SocialNetworks;

/// <summary>The game's group on OK, and where the pictures of its posts lie.</summary>
public sealed class OdnoklassnikiSettings
{
    public const string ResourcePath = "OkSettings";

    public string gameGroupId = "0";

    /// <summary>A picture's address is this, its mark and ".png".</summary>
    public string baseUrlForPostImages = "0";

    public static OdnoklassnikiSettings Instance =>
        field ??= Resources.Load<OdnoklassnikiSettings>(ResourcePath) ?? new();

    public static string GameGroupId
    {
        get => Instance.gameGroupId;
        set => Instance.gameGroupId = value;
    }

    public static string BaseUrlForPostImages
    {
        get => Instance.baseUrlForPostImages;
        set => Instance.baseUrlForPostImages = value;
    }

    public static OdnoklassnikiSettings From(NetworkSettings network) =>
        new() { gameGroupId = $"{network.GroupId}", baseUrlForPostImages = $"{network.Endpoint}/" };
}

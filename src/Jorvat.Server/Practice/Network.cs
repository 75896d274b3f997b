namespace Jorvat.Server.Practice;

/// <summary>A social network that the practice network stands in for.</summary>
/// <param name="Name">The request field with which a client claims its uid, and the key of that uid in records.</param>
/// <param name="Folder">Its segment of a path.</param>
/// <param name="GameGroup">The id of the game's own group.</param>
sealed record Network(string Name, string Folder, string Title, int GameGroup)
{
    public static readonly Network Vk = new("vkontakte", "vk", "VK", 101);
    public static readonly Network Ok = new("odnoklassniki", "ok", "OK", 102);
    public static readonly Network Facebook = new("facebook", "fb", "Facebook", 103);
    public static readonly Network[] All = [Vk, Ok, Facebook];

    /// <summary>The community of mobile games, which the client offers beside the game's own group.</summary>
    const int VkGamesGroup = 78616012;

    public static Network? InFolder(string folder) => Array.Find(All, network => network.Folder == folder);

    /// <summary>The group that has this id or short name.</summary>
    public PracticeGroup? FindGroup(string key) =>
        Groups().FirstOrDefault(group => key == $"{group.Id}" || key == group.ShortName);

    IEnumerable<PracticeGroup> Groups()
    {
        yield return new(GameGroup, "Jorvat practice group");
        if (this == Vk)
            yield return new(VkGamesGroup, "Practice games club");
    }
}

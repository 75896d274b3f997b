/*
 * Reads a user from a decoded answer while it is constructed; id and both names are required.
 */
namespace Jorvat.Game.SocialNetworks;

/// <summary>A user as VK's methods describe him.</summary>
public sealed class VKUser(Dictionary<string, object?> data)
{
    public int ID { get; } = data.Number("id");
    public string FirstName { get; } = data.Text("first_name");
    public string LastName { get; } = data.Text("last_name");
    public string? AvatarURL { get; } = data.OptionalText("photo_50");
    /// <summary>
    /// The mere presence of the member counts, whatever its value.
    /// </summary>
    public bool Deactivated { get; } = data.ContainsKey("deactivated");
    /// <summary>
    /// Holds no entry for a field that the answer left out.
    /// </summary>
    public Dictionary<VKUserField, object?> Fields { get; } =
        Enum.GetValues<VKUserField>()
            .Where(known => data.ContainsKey($"{known}"))
            .ToDictionary(known => known, known => data[$"{known}"]);
}

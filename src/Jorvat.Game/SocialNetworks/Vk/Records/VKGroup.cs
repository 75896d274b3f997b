/*
 * Reads a community from a decoded answer while it is constructed, so a missing required member
 * throws a FormatException and no half-filled object results.
 */
namespace Jorvat.Game.SocialNetworks;

/// <summary>A community as VK's methods describe it.</summary>
public sealed class VKGroup(Dictionary<string, object?> data)
{
    public int ID { get; } = data.Number("id");
    public string Name { get; } = data.Text("name");
    public string ScreenName { get; } = data.Text("screen_name");
    /// <summary>
    /// The member must be present; a number other than 1 means no.
    /// </summary>
    public bool IsMember { get; } = data.Number("is_member") == 1;
    public string? Photo_50 { get; } = data.OptionalText("photo_50");
    public string? Photo_100 { get; } = data.OptionalText("photo_100");
    public string? Photo_200 { get; } = data.OptionalText("photo_200");
    public string? Description { get; } = data.OptionalText("description");
    /// <summary>
    /// Keeps the members that VKGroupField names and the answer holds, with their values as
    /// decoded.
    /// </summary>
    public Dictionary<string, object?> Fields { get; } =
        Enum.GetNames<VKGroupField>().Where(data.ContainsKey).ToDictionary(name => name, name => data[name]);
}

/*
 * Reads a saved photo and its sizes from a decoded answer while it is constructed. The ids of
 * photo, album and owner, the date and the sizes are required, and the rest may be missing.
 */
namespace Jorvat.Game.SocialNetworks;

/// <summary>A photo that is saved on VK.</summary>
public sealed class VKPhoto(Dictionary<string, object?> data)
{
    public int ID { get; } = data.Number("id");
    public int AlbumID { get; } = data.Number("album_id");
    public int OwnerID { get; } = data.Number("owner_id");
    public int UserID { get; } = data.OptionalNumber("user_id");
    public int Date { get; } = data.Number("date");
    public int Width { get; } = data.OptionalNumber("width");
    public int Height { get; } = data.OptionalNumber("height");
    public string? Text { get; } = data.OptionalText("text");
    /// <summary>
    /// An empty array gives an empty list, but a missing one, or one broken size, fails the whole
    /// photo.
    /// </summary>
    public List<VKPhotoSize> Sizes { get; } = VKJson.ListOf(data.Member("sizes"), size => new VKPhotoSize(size));

    public sealed class VKPhotoSize(Dictionary<string, object?> data)
    {
        public string Type { get; } = data.Text("type");
        public string URL { get; } = data.Text("url");
        public int Width { get; } = data.Number("width");
        public int Height { get; } = data.Number("height");
    }
}

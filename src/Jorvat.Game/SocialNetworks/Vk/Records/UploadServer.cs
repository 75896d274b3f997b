namespace Jorvat.Game.SocialNetworks;

/// <summary>Where VK takes a picture for a wall.</summary>
public sealed class UploadServer(Dictionary<string, object?> data)
{
    public string UploadURL { get; } = data.Text("upload_url");
    public int AlbumID { get; } = data.Number("album_id");
    public int UserID { get; } = data.Number("user_id");
}

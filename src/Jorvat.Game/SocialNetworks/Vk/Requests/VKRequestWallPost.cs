/*
 * Collects a message and attachments for one wall post and yields the id of the post made. Photos
 * and links share a single attachment list, sent in the order they were added.
 */
namespace Jorvat.Game.SocialNetworks;

/// <summary>Posts to the player's wall. The result is the post's id.</summary>
public sealed class VKRequestWallPost : VKRequest<string>
{
    readonly List<string> attachments = [];

    public override string Method => VK_WALL_POST.REQUEST_PATH;
    public string Message { get; set; } = "";
    public string Copyright { get; set; } = "";

    /// <summary>
    /// Owner 12 and photo 34 give 12_34, which the other overload stores as photo12_34.
    /// </summary>
    public void AddPhoto(int ownerID, int photoID) => AddPhoto(FormattableString.Invariant($"{ownerID}_{photoID}"));

    public void AddPhoto(string photoID) => attachments.Add($"photo{photoID}");

    public void AddURL(string url) => attachments.Add(url);

    public override void Execute()
    {
        if (Message == "" && attachments.Count == 0)
            throw new InvalidOperationException("Пост не может быть пустым");
        SetList(VK_WALL_POST.PARAMETER_ATTACHMENTS, attachments);
        SetText(VK_WALL_POST.PARAMETER_MESSAGE, Message);
        SetText("copyright", Copyright);
        base.Execute();
    }

    protected override string Read(object? response) => VKJson.Object(response).Text(VK_WALL_POST.RESPONSE_POST_ID);
}

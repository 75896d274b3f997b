using Jorvat.Game.Backend;

namespace Jorvat.Game.SocialNetworks;

/// <summary>Asks the backend where a player's picture is, and fetches it. It always ends by handing over a picture, or null.</summary>
public sealed class DownloadTask(RegistryRecord slot, Action<DownloadTask, Texture?> onAvatarLoaded) : Sheduler.Task
{
    string? m_avatarUrl;

    public SocialPlatform Platform => slot.platform;
    public string? Uid => slot.uid;
    public int Index => slot.Index;

    /// <summary>Held from the start, so that all who wait get the same one.</summary>
    public AvatarRecord Record { get; } = slot.GetAvatarRecord();

    string? AddressPath =>
        Platform switch
        {
            SocialPlatform.Facebook => "/billing/fb/avatar/",
            SocialPlatform.Vkontakte => "/billing/vk/avatar/",
            SocialPlatform.Odnoklassniki => "/billing/ok/avatar/",
            SocialPlatform.Mail => "/billing/mailru/avatar/",
            _ => null,
        };

    public override IEnumerator Run()
    {
        if (AddressPath is { } path)
            yield return AskForAddress(Manager.CurrentServer + path + Uri.EscapeDataString(Uid ?? ""));
        if (WebCall.TryParseAddress(m_avatarUrl, out var address))
            yield return Download(address.AbsoluteUri);
        else
            onAvatarLoaded(this, null);
    }

    IEnumerator AskForAddress(string url)
    {
        using var call = EngineWebRequestWrapper.GetRequest(url);
        yield return call.Send();
        if (call.Error is null)
            m_avatarUrl = call.Text.Trim();
        else
            Log.Warning($"Getting avatar URL {url} failed: {call.Error}.");
    }

    IEnumerator Download(string url)
    {
        using var call = EngineWebRequestWrapper.GetTextureRequest(url);
        yield return call.Send();
        Texture? picture = null;
        if (call.Error is not null || !Texture.TryDecode(call.Bytes, out picture))
            Log.Warning($"Avatar.DownloadTask.DownloadFinished error: {call.Error ?? "not a picture"}");
        onAvatarLoaded(this, picture);
    }
}

using Jorvat.Game.SocialNetworks;

namespace Jorvat.Spares.SocialNetworks;

/// <summary>Has the page fetch a picture that the browser would not let the game fetch itself.</summary>
public sealed class WebAvatarDownloader : Component
{
    public static WebAvatarDownloader? Instance => Sole<WebAvatarDownloader>.Instance;

    public static void Download(string url, Action<object?, Callback> action) =>
        CallbackPool.instance.Call("WebAvatarDownloader.download", Json.Write(new[] { url }), action);

    protected override void OnCreated()
    {
        Sole<WebAvatarDownloader>.Instance = this;
        CallbackPool.instance.initialize();
    }
}

namespace Jorvat.Game.SocialNetworks;

/// <summary>The service in use while nobody is signed in: it names no account and posts nothing.</summary>
public sealed class SocialService : ISocialService
{
    public SocialPlatform Platform => SocialPlatform.Undefined;

    public string Uid() => "";

    public void Post(string text, Texture picture, Action<bool> callback) => callback(false);

    public Dictionary<string, string> GetAuthParams() => [];
}

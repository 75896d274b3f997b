using Jorvat.Game.Backend;

namespace Jorvat.Game.SocialNetworks;

/// <summary>How the interface presents a group. The picture is the sprite of its network.</summary>
public sealed record SocialNetworkGroupInfo(string Id, string Name, string PictureName, string Url)
{
    public override string ToString() =>
        $"SocialNetworkGroupInfo:{{id:{Id};name:{Name};pictureName:{PictureName};url:{Secrets.Mask(Url)}}}";
}

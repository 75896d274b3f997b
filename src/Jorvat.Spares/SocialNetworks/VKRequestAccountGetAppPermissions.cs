using Jorvat.Game.SocialNetworks;

namespace Jorvat.Spares.SocialNetworks;

/// <summary>Asks what the player has allowed the game to do.</summary>
public sealed class VKRequestAccountGetAppPermissions : VKRequest<string>
{
    public override string Method => "account.getAppPermissions";

    protected override string Read(object? response) => JsonValues.Text(response);
}

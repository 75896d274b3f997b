using Jorvat.Server.Players;
using Jorvat.Server.Tuning;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Calls;

/// <summary>The offers of other games, and how a player came to this one.</summary>
static class PromotionCalls
{
    const int MaxConversionLength = 1000;

    public static void ClickOffer(Call call)
    {
        AwardOf(call);
        call.Player.GameOffers.TryAdd(call.PathId, GameOfferState.Clicked);
        call.Report(ProfileParts.GameOffers);
    }

    /// <summary>Only the player's computer knows what is installed, so its word is taken, once.</summary>
    public static void InstallOffer(Call call)
    {
        var player = call.Player;
        var award = AwardOf(call);
        Refusal.Unless(player.GameOffers.TryGetValue(call.PathId, out var state));
        if (state == GameOfferState.Clicked && award.Value > 0)
            player.Earn(award);
        player.GameOffers[call.PathId] = GameOfferState.Installed;
        call.Report(ProfileParts.GameOffers | ProfileParts.Money);
    }

    /// <summary>The first report stands: a later one comes from another of his computers.</summary>
    public static void KeepConversion(Call call)
    {
        if (call.Player.Conversion == "")
            call.Player.Conversion = string.Concat(
                call.Form["conversionData"].EnumerateRunes().Take(MaxConversionLength)
            );
    }

    /// <summary>Refuses an offer that the games do not show.</summary>
    static Money AwardOf(Call call) =>
        call.Tuning.Options.KorvixOffer?.Games.GetValueOrDefault(call.PathId)
            is ServerOptions.GameOffer { Enabled: true, Price: { } award }
            ? award
            : throw new Refusal(ErrorCode.InvalidParameters);
}

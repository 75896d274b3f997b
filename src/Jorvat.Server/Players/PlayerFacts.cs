/*
 * Takes a snapshot of a PlayerState, so later changes to the player don't show in it. Of copies
 * the fields, with Level computed from the experience and HidesFlag read from the client's own
 * data. Country stays as stored, and only ShownCountry heeds HidesFlag.
 */
namespace Jorvat.Server.Players;

/// <summary>What others may see of a player. Lists are made from these, and never load a <see cref="PlayerState"/>.</summary>
sealed record PlayerFacts
{
    public required int Id { get; init; }
    public required string NickName { get; init; }
    public required int Experience { get; init; }
    public required int Level { get; init; }

    /// <summary>Unix time.</summary>
    public required long LastActive { get; init; }

    /// <summary>Unix time.</summary>
    public required long VipUntil { get; init; }
    public required string Country { get; init; }
    public required string Region { get; init; }
    public required string City { get; init; }
    public required bool HidesFlag { get; init; }
    public required Privilege Privilege { get; init; }

    /// <summary>
    /// Use this wherever others see the country, since Country still tells the real one.
    /// </summary>
    public string ShownCountry => HidesFlag ? PlayerState.UnknownCountry : Country;

    /// <summary>
    /// Only a JSON true hides the flag; a missing HideMyFlag or the text "true" leaves it shown.
    /// </summary>
    public static PlayerFacts Of(PlayerState player) =>
        new()
        {
            Id = player.Id,
            NickName = player.NickName,
            Experience = player.Experience,
            Level = player.Level,
            LastActive = player.LastActive,
            VipUntil = player.VipUntil,
            Country = player.Country,
            Region = player.Region,
            City = player.City,
            HidesFlag = player.ClientData["HideMyFlag"]?.GetValueKind() == JsonValueKind.True,
            Privilege = player.Privilege,
        };
}

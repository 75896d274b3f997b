namespace Jorvat.Game.Battle;

/// <summary>
/// The keys of a player's properties in a battle room. A bot's values are the room's, so that its key stands between
/// <see cref="RoomKeys.BotPrefix"/> and its id.
/// </summary>
public static class PlayerKeys
{
    public const string Health = "hl";
    public const string Score = "sc";
    public const string Kills = "kl";
    public const string Deaths = "dt";
    public const string Existence = "ex";
    public const string Attack = "at";
    public const string RateOfFire = "rf";
    public const string Speed = "sp";
    public const string MaxArmour = "mar";
    public const string Regeneration = "rg";
    public const string Shield = "sh";
    public const string DamageRatio = "tdr";
    public const string RocketAttack = "ra";
    public const string FlareRate = "ir";
    public const string Settings = "st";
}

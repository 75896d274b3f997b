namespace Jorvat.Server.Battles;

/// <summary>What the client tells of the battle it has entered.</summary>
sealed record BattleRequest(
    BattleRequest.Vehicle Tank,
    int MapId,
    int Mode = 1,
    int Fuel = 0,
    BattleRequest.Driver? Player = null
)
{
    public const int TeamMode = 2;

    public sealed record Vehicle(int TankId);

    public sealed record Driver(bool IsNewbie = false);
}

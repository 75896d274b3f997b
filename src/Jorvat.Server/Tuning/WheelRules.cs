using Jorvat.Server.Players;

namespace Jorvat.Server.Tuning;

/// <summary>The wheel of fortune: spins a day, seconds between them, and the prizes.</summary>
sealed record WheelRules(int Attempts, int PauseSeconds, WheelRules.Prize[] Sectors)
{
    public Prize Draw(Random random)
    {
        var ticket = random.Next(Sectors.Sum(prize => prize.Weight));
        return Sectors.First(prize => (ticket -= prize.Weight) < 0);
    }

    public sealed record Prize(
        int Sector,
        int Weight,
        Money? Money = null,
        Supply? Consumable = null,
        Loan? Camouflage = null,
        Loan? Decal = null
    );

    public sealed record Supply(int Id, int Amount);

    /// <summary>Paint for so many seconds.</summary>
    public sealed record Loan(int Id, int Lifetime);
}

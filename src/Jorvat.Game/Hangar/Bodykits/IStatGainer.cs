namespace Jorvat.Game.Hangar;

/// <summary>Something that raises a vehicle's parameters. Gains are shares of the base value: 0.1 is ten per cent.</summary>
public interface IStatGainer
{
    float Damage { get; }
    float RocketDamage { get; }
    float Armor { get; }
    float Speed { get; }
    float ROF { get; }
    float IRCMROF { get; }
}

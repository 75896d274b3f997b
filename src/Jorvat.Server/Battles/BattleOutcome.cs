namespace Jorvat.Server.Battles;

/// <summary>How a battle ended, and what it earned without and with VIP status.</summary>
public sealed record BattleOutcome(
    int Place,
    bool IsProperBattleEnd,
    bool IsEnoughPlayers,
    Money Award,
    int Silver,
    int VipSilver,
    int Experience,
    int VipExperience
);
